import { act, fireEvent, render, screen } from '@testing-library/react';
import { submitRewardFeedback } from '#/relationship/rewardApi';
import { useToastStore } from '#/ui/toasts/showToast';
import { FeedbackButtons } from './FeedbackButtons';

jest.mock('#/relationship/rewardApi');
const submit = jest.mocked(submitRewardFeedback);

const buttons = (stored: number, instanceId = '9') => (
  <FeedbackButtons characterId="7" rewardCode="a" instanceId={instanceId} initialFeedbackType={stored} />
);
const press = (name: string) => act(async () => fireEvent.click(screen.getByRole('checkbox', { name })));
const chosen = () => screen.queryByRole('checkbox', { checked: true })?.getAttribute('aria-label');
const toast = () => useToastStore.getState().toast?.text2;

beforeEach(() => {
  submit.mockReset();
  useToastStore.setState({ toast: null });
});

test.each([
  [0, 'Like', true, 1, 'Like', 'Thank you for your feedback!'],
  [1, 'Dislike', true, 2, 'Dislike', 'Thank you for your feedback!'],
  [1, 'Like', true, 0, undefined, undefined],
  [1, 'Like', false, 0, 'Like', 'Failed to submit feedback'],
])('with %d stored, %s is pressed (accepted: %s)', async (stored, name, accepted, sent, shown, said) => {
  submit.mockImplementation(async () => accepted || Promise.reject(new Error('offline')));
  // The stored opinion comes after the buttons.
  render(buttons(0)).rerender(buttons(stored));
  await press(name);
  expect(submit.mock.calls).toEqual([
    [{ character_id: '7', reward_code: 'a', instance_id: '9', feedback_type: sent }],
  ]);
  expect([chosen(), toast()]).toEqual([shown, said]);
});

test('nothing is sent without an instance, or while an opinion is on its way', async () => {
  submit.mockReturnValue(new Promise(() => {}));
  const { rerender } = render(buttons(0, ''));
  await press('Like');
  rerender(buttons(0));
  await press('Dislike');
  await press('Like');
  expect(submit).toHaveBeenCalledTimes(1);
  expect(chosen()).toBe('Dislike');
});
