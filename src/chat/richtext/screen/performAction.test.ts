import type { DomActions } from '#/chat/richtext/protocol';
import { performAction } from './performAction';

test.each<[action: string, payload: unknown, isStory: boolean, isDone: boolean]>([
  ['onSendMessage', 'Hi', true, true],
  ['onSendMessage', { text: 'Hi' }, false, false],
  ['onRetell', { sequence: '2' }, false, true],
  ['onRetell', { sequence: '2' }, true, false],
  ['onRetell', null, false, false],
  ['onSwitchRetell', { sequence: '2', direction: 'up' }, false, false],
  ['onOpenReward', { rewardType: 'lottery_reward' }, false, false],
  ['constructor', undefined, false, false],
])('%s with %j, in a story: %s, is done: %s', (action, payload, isStory, isDone) => {
  const perform = jest.fn();
  performAction(
    { type: 'WEXLY_DOM_ACTION', action, payload },
    { [action]: perform } as unknown as DomActions,
    isStory,
  );
  expect(perform.mock.calls).toEqual(isDone ? [[payload]] : []);
});
