import type { DomAction, DomActions } from '#/chat/richtext/protocol';
import { isRecord } from '#/lib/shapes';

type Check = (payload: unknown) => boolean;

const nothing: Check = () => true;
const text: Check = (payload) => typeof payload === 'string';
const flag: Check = (payload) => typeof payload === 'boolean';
const filled: Check = (payload) => text(payload) && payload !== '';
const optional =
  (check: Check): Check =>
  (payload) =>
    payload === undefined || check(payload);
const fields =
  (checks: Record<string, Check>): Check =>
  (payload) =>
    isRecord(payload) && Object.entries(checks).every(([name, check]) => check(payload[name]));

const payloads: Record<DomAction, Check> = {
  onBack: nothing,
  onOpenCharacterDrawer: nothing,
  onOpenSettingsDrawer: nothing,
  onOpenModelSelector: nothing,
  onOpenRoleCard: nothing,
  onOpenRelationshipLevel: nothing,
  onSendMessage: filled,
  onInputChange: optional(text),
  onResendMessage: filled,
  onRetell: fields({ sequence: filled }),
  onSendAnotherMsg: nothing,
  onEditing: flag,
  onEditMessage: fields({ sequence: filled, new_content: text, request_id: optional(text) }),
  onCopySuccess: nothing,
  onSwitchRetell: fields({ sequence: filled, direction: (way) => way === 'prev' || way === 'next' }),
  onRequestBacktrack: filled,
  onLoadMoreHistory: nothing,
  onOpenReward: fields({ rewardType: filled, rewardCode: filled }),
};

const notForStories: DomAction[] = ['onRetell', 'onSendAnotherMsg', 'onSwitchRetell', 'onRequestBacktrack'];

/** Does what the page reports, if that is a known action with the payload that it should have. */
export function performAction(
  { type, action, payload }: Record<string, unknown>,
  actions: DomActions,
  isStory: boolean,
): void {
  if (type !== 'WEXLY_DOM_ACTION' || typeof action !== 'string' || !Object.hasOwn(payloads, action)) return;
  const name = action as DomAction;
  if (payloads[name](payload) && !(isStory && notForStories.includes(name))) actions[name](payload as never);
}
