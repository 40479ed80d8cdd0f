import { i18n } from '#/i18n/i18n';
import {
  type ChatPreload,
  type ChatProfile,
  getChatPreloadCache,
  mergeChatPreloadData,
} from './getChatPreloadCache';

const old: ChatPreload = {
  ...getChatPreloadCache('7').getState(),
  characterId: '7',
  gender: 'female',
  greeting: 'Hallo',
  lang: 'de',
  is_translated: true,
  is_public: true,
  nsfw: true,
  relationshipEnabled: true,
};

test.each<[string, Partial<ChatProfile>, Partial<ChatPreload>]>([
  [
    'a card keeps a translation',
    { characterId: '7', greeting: 'Hello', lang: 'en' },
    { greeting: 'Hallo', lang: 'de' },
  ],
  [
    'a new translation replaces it',
    { characterId: '7', greeting: 'Salut', is_translated: true },
    { greeting: 'Salut' },
  ],
  [
    'another character brings its own texts',
    { characterId: '8', greeting: 'Hello' },
    { greeting: 'Hello', gender: '' },
  ],
  [
    'a card keeps what it does not know',
    { characterId: '7' },
    { gender: 'female', is_public: true, nsfw: false },
  ],
  ['a story has several characters', { isStory: true }, { characterType: 2, relationshipEnabled: false }],
])('%s', (_, profile, expected) => {
  expect(mergeChatPreloadData(old, profile)).toMatchObject(expected);
});

test('in another language a chat asks anew who it is with, and knows the old name until then', async () => {
  const profile = getChatPreloadCache('9');
  const { setChatPreloadData } = profile.getState();
  setChatPreloadData({ characterId: '9', nickname: 'Mond', greeting: 'Hallo', is_translated: true });
  await i18n.changeLanguage('fi');
  expect(profile.getState()).toMatchObject({ nickname: 'Mond', isPartial: true });
  setChatPreloadData({ characterId: '9', nickname: 'Moon', greeting: 'Hello' });
  expect(profile.getState()).toMatchObject({ greeting: 'Hello', isPartial: false });
});
