/*
 * Checks that `onEnd` is told `false` both when one of the app's own animations plays through and
 * when a document can't be fetched or drawn, so that a caller waiting for the end is released
 * either way.
 */
import { render, waitFor } from '@testing-library/react';
import { VectorAnimation } from './VectorAnimation';

test('plays to its end', async () => {
  const onEnd = jest.fn();
  render(<VectorAnimation source="TapRippleAnimation" onEnd={onEnd} />);
  await waitFor(() => expect(onEnd).toHaveBeenCalledWith(false), { timeout: 4000 });
});

// `[null]` passes the loader's check for a `layers` array, so in that case the `false` has to come
// from the player.
test.each([
  ['is missing', { ok: false, status: 404 }],
  ['is something else', { ok: true, json: async () => ({ message: 'Hello' }) }],
  ['is broken', { ok: true, json: async () => ({ layers: [null] }) }],
])('nobody waits for the end of a document that %s', async (fault, response) => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  globalThis.fetch = jest.fn().mockResolvedValue(response);
  const onEnd = jest.fn();
  render(<VectorAnimation source={{ uri: `https://example.test/${fault}.json` }} onEnd={onEnd} />);
  await waitFor(() => expect(onEnd).toHaveBeenCalledWith(false));
});
