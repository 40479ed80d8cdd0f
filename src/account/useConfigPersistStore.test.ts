import { getCharacterTags } from '#/net/catalogueApi';
import { useConfigPersistStore } from './useConfigPersistStore';

jest.mock('#/net/catalogueApi');

test('tags come in the order of the server, unless the switch for mature content was turned meanwhile', async () => {
  jest.mocked(getCharacterTags).mockResolvedValue([
    { tag_id: '3', desc: 'Elf', sort_order: 3 },
    { tag_id: '1', desc: '', alias: 'Orc', sort_order: 1, show_badge_dot: true },
  ]);
  const { hydrateTags, setNSFW } = useConfigPersistStore.getState();
  const late = hydrateTags();
  setNSFW(true);
  await late;
  expect(useConfigPersistStore.getState().tags).toEqual([]);

  await hydrateTags();
  const { tags, tagMap } = useConfigPersistStore.getState();
  expect(tags.map(({ tag, show_badge_dot }) => [tag, show_badge_dot])).toEqual([
    ['Orc', true],
    ['Elf', false],
  ]);
  expect(tagMap).toEqual({ 1: 'Orc', 3: 'Elf' });
});
