import { getCharacterAuth } from '#/net/catalogueApi';
import { getHeightRelationshipCharacters } from '#/net/userApi';
import { pictureToBase64 } from '#/platform/pictures/pictureToBase64';
import { keyValueStore } from '#/platform/storage/keyValueStore';
import { widgetStorage } from '#/platform/widget/widgetModule';
import { useUserStore } from '#/stores/useUserStore';
import { useWidget } from './useWidget';

const mockSent: Record<string, unknown>[] = [];

jest.mock('#/net/catalogueApi', () => ({ getCharacterAuth: jest.fn() }));
jest.mock('#/net/userApi', () => ({ getHeightRelationshipCharacters: jest.fn() }));
jest.mock('#/platform/pictures/pictureToBase64', () => ({ pictureToBase64: jest.fn() }));
jest.mock('#/platform/widget/widgetModule', () => ({
  ...jest.requireActual('#/platform/widget/widgetModule'),
  widgetModule: { updateWidgetData: async (text: string) => void mockSent.push(JSON.parse(text)) },
}));

const character = { nickname: 'Ada', face_url: 'http://a/face', image_url: 'http://a/full' };
const answer = (fields: object) =>
  jest.mocked(getCharacterAuth).mockResolvedValue({ character: { ...character, ...fields } } as never);

// The hook holds no state: without a component it gives the same operations.
const widgetOf = useWidget;

beforeEach(() => {
  jest.useFakeTimers({ now: 1000 });
  localStorage.clear();
  useUserStore.getState().setUserId('1');
  mockSent.length = 0;
  answer({});
  jest.mocked(getHeightRelationshipCharacters).mockReset().mockResolvedValue('c1');
  jest.mocked(pictureToBase64).mockReset().mockResolvedValue('picture');
});
afterEach(() => jest.useRealTimers());

test('the first opening takes the closest character, later ones only refresh the time', async () => {
  const { updateWidgets } = widgetOf('1');
  await updateWidgets();
  const shown = {
    characterId: 'c1',
    characterName: 'Ada',
    avatarUrl: 'http://a/face',
    avatarBase64: 'picture',
    chatUrl: 'wexly://chat/detail?characterId=c1&source=widget&nsfw=false&imageUrl=http%3A%2F%2Fa%2Ffull',
    lastOpenTime: 1000,
    lastCheckedInAt: null,
    updatedAt: 1000,
  };
  expect(mockSent).toEqual([shown, shown]);

  jest.setSystemTime(2000);
  await updateWidgets();
  expect(mockSent[2]).toEqual({ ...shown, lastOpenTime: 2000, updatedAt: 2000 });
  expect(getHeightRelationshipCharacters).toHaveBeenCalledTimes(1);
});

test('who must sign in again finds the character that they chose; the next user does not', async () => {
  const { setUserId } = useUserStore.getState();
  await widgetOf('1').updateWidgetByCharacter('c2');
  setUserId(null);
  setUserId('1');
  await widgetOf('1').updateWidgets();
  expect(mockSent).toMatchObject([{ characterId: 'c2' }, { characterId: 'c2' }]);

  setUserId(null);
  setUserId('2');
  jest.mocked(getHeightRelationshipCharacters).mockResolvedValue(undefined);
  await widgetOf('2').updateWidgets();
  expect(mockSent.slice(2)).toEqual([{}, { lastOpenTime: 1000, updatedAt: 1000 }]);
});

test('what arrives after its user has gone is dropped', async () => {
  const update = widgetOf('1').updateWidgets();
  useUserStore.getState().setUserId(null);
  await update;
  expect(mockSent).toEqual([]);
  expect(keyValueStore.getString('widget_character_id')).toBeUndefined();
  for (const key of ['user_id', 'character_avatar_base64'])
    expect(widgetStorage.getString(key)).toBeUndefined();
});

test.each([
  ['no face', { face_url: '' }, 'http://a/full', 'picture', '&imageUrl=http%3A%2F%2Fa%2Ffull'],
  ['no picture at all', { face_url: '', image_url: '' }, '', null, ''],
])('a character with %s', async (_, fields, avatarUrl, avatarBase64, linkEnd) => {
  answer(fields);
  await widgetOf('1').updateWidgetByCharacter('c1');
  expect(mockSent[0]).toMatchObject({ avatarUrl, avatarBase64 });
  expect(String(mockSent[0]!.chatUrl).split('nsfw=false')[1]).toBe(linkEnd);
});

test('an avatar too large for the widget is left out', async () => {
  jest.mocked(pictureToBase64).mockResolvedValue('x'.repeat(400_001));
  await widgetOf('1').updateWidgetByCharacter('c1');
  expect(mockSent[0]).toMatchObject({ avatarBase64: null });
});

test('a failed choice is passed on and changes nothing', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  jest.mocked(getCharacterAuth).mockRejectedValue(new Error('offline'));
  await expect(widgetOf('1').updateWidgetByCharacter('c1')).rejects.toThrow('offline');
  expect(keyValueStore.getString('widget_character_id')).toBeUndefined();
});

test('a check-in needs no character', async () => {
  await widgetOf('1').updateAndroidWidgetCheckIn();
  expect(mockSent).toEqual([{ lastCheckedInAt: 1000, updatedAt: 1000 }]);
});
