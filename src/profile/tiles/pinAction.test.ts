import { togglePinCharacter } from '#/net/catalogueApi';
import { pinAction } from './pinAction';
import type { Tile } from './useTile';

jest.mock('#/net/catalogueApi');

test.each([
  [{}, 1],
  [{ is_pinned: true }, 1],
  [{ is_pinned: false }, 2],
])('a pin is turned back only if the service says that it stands the wrong way: %j', async (reply, calls) => {
  const toggle = jest.mocked(togglePinCharacter).mockReset().mockResolvedValue(reply);
  await new Promise<unknown>((done) => {
    const tile = { whileBusy: (work: () => Promise<void>) => work() } as unknown as Tile;
    pinAction(tile, { type: 'character', id: '1' }, async () => done(undefined)).run();
  });
  expect(toggle).toHaveBeenCalledTimes(calls);
});
