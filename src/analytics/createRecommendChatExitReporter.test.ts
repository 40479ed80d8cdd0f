/*
 * Drives one reporter through an exit without rounds, a first real exit and a repeated one, then
 * tries a chat without a card.
 */
import { createRecommendChatExitReporter } from './createRecommendChatExitReporter';

test('reports the rounds of a recommended chat once, when there are any', () => {
  const track = jest.fn();
  const card = { itemId: 'c1', itemType: 'character' };
  let rounds = 0;
  const report = createRecommendChatExitReporter(
    card,
    () => rounds,
    () => 'en',
    track,
  );
  // An exit with zero rounds must not use up the single report.
  expect(report()).toBe(false);
  rounds = 3;
  expect([report(), report()]).toEqual([true, false]);
  expect(track.mock.calls).toEqual([[card, 3, 'en']]);

  const elsewhere = createRecommendChatExitReporter(undefined, () => 3, undefined, track);
  expect(elsewhere()).toBe(false);
});
