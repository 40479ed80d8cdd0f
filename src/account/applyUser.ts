import { i18n } from '#/i18n/i18n';
import { normalizeLanguageCode } from '#/i18n/languages';
import type { UserRecord } from '#/stores/types';
import { useUserStore } from '#/stores/useUserStore';
import { languageOf } from './languageChoice';
import { useChatPersistStore } from './useChatPersistStore';
import { useGuideStatusStore } from './useGuideStatusStore';

/** Takes over a user record that was just fetched; done when the user's guide flags are loaded. */
export async function applyUser(user: UserRecord): Promise<void> {
  useUserStore.getState().setUser(user);
  applyDefaultInputModeOnce(user);
  i18n.changeLanguage(normalizeLanguageCode(languageOf(user.language_code)));
  await useGuideStatusStore.getState().initializeForUser(useUserStore.getState().userId ?? '');
}

/** The account's choice counts on a device until somebody chooses there. */
export function applyDefaultInputModeOnce({ default_input_mode: mode }: UserRecord): void {
  if (!mode || useChatPersistStore.getState().hasAppliedDefaultInputMode) return;
  useChatPersistStore.setState({
    chatInputMode: mode === 'voice' ? 'voice' : 'text',
    hasAppliedDefaultInputMode: true,
  });
}
