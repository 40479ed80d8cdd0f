import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { keepProfile } from './loadProfile';

test.each([
  ['open', 'Hallo', 'de'],
  ['closed', '<p>Hello</p>', 'en'],
])('the record of a chat that is %s greets with "%s"', (characterId, greeting, lang) => {
  useChatStore.setState({ currentCharacterId: 'open' });
  const record = getChatPreloadCache(characterId);
  record.getState().setChatPreloadData({ characterId, nickname: 'Ada', greeting: 'Hallo', lang: 'de' });
  keepProfile(characterId, {
    character: { nickname: 'Ada', image_url: '', face_url: '' },
    record: { characterId, nickname: 'Ada', greeting: '<p>Hello</p>', lang: 'en' },
    stats: { like_counts: 7 },
    cast: [],
  });
  expect(record.getState()).toMatchObject({ greeting, lang, likeCounts: 7 });
});
