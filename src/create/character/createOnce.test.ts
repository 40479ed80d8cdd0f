import { createCharacter, updateCharacter } from '#/create/createApi';
import { nextFilling } from '#/create/stores/filling';
import type { CharacterDraft } from '#/create/types';
import { getSelfCharacterList } from '#/profile/profileApi';
import { createOnce } from './createOnce';

jest.mock('#/create/createApi');
jest.mock('#/profile/profileApi');

const body = { face: 'known' } as CharacterDraft;
const own = (ids: string[]) =>
  jest
    .mocked(getSelfCharacterList)
    .mockResolvedValue({ characters: ids.map((character_id) => ({ ...body, character_id })) } as never);

test.each([
  ['only its answer was lost', ['older', 'made'], ['made']],
  ['it never arrived', ['older'], []],
  ['an older character was edited meanwhile', ['edited'], []],
])('a second try with a face that is not new, when %s', async (_, ids, updated) => {
  jest.resetAllMocks();
  const { filling } = nextFilling();
  own(['older']);
  jest.mocked(createCharacter).mockRejectedValueOnce(new Error('Offline'));
  await expect(createOnce(body, filling, false)).rejects.toThrow('Offline');

  own(ids);
  await createOnce(body, filling, false);
  expect(jest.mocked(updateCharacter).mock.calls.map(([sent]) => sent.character_id)).toEqual(updated);
  expect(createCharacter).toHaveBeenCalledTimes(2 - updated.length);
});
