import { sendEvent } from '#/analytics/sendEvent';
import { useChatStore } from '#/chatdata/state/useChatStore';

/** A step on the way to another model. It is counted apart, too, once a new user was told that the gems are out. */
export function reportModelStep(
  step: 'chat_model_selection_click' | 'chat_model_page_exposure',
  character_id: string,
): void {
  sendEvent(step, { character_id });
  if (useChatStore.getState().fromNewUserGuide) sendEvent('new_user_guide', { character_id, action: step });
}
