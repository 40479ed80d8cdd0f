import { act, renderHook } from '@testing-library/react';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useUserStore } from '#/stores/useUserStore';
import { type ChatBackgroundRecord, getChatBackgroundPaper, setChatBackgroundPaper } from './backgroundApi';
import { parseChatBackgroundResponse } from './parseChatBackgroundResponse';
import { getChatBackgroundPrefetchUrl } from './resolveBackground';
import { solidColorOf } from './solidColorOf';
import { useChatBackground } from './useChatBackground';
import { useChatBackgroundStore } from './useChatBackgroundStore';

jest.mock('./backgroundApi');
const open = () => renderHook(() => useChatBackground({ characterId: '7' })).result;
const items = () => useChatBackgroundStore.getState().items;

beforeEach(() => {
  useUserStore.setState({ userId: '1' });
  useChatBackgroundStore.setState({ items: {} });
  getChatPreloadCache('7').setState({ imageUrl: 'portrait', imgPrimaryColor: '#FF0000' });
});

test.each<[ChatBackgroundRecord | null, string, number | null]>([
  [null, 'default:portrait', null],
  [{ bg_type: 'striped' }, 'default:portrait', null],
  [{ bg_type: 'solid' }, 'solid:#792316', null],
  [{ bg_type: 'custom' }, 'default:portrait', null],
  [{ bg_type: 'custom', url: 'U', moment_url: 'V' }, 'custom:U', null],
  [{ bg_type: 'moment', url: 'U', moment_url: 'V', material_id: 3 }, 'moment:V', 3],
  [{ bg_type: 'solid', final_bg_type: 'moment', final_url: 'X' }, 'moment:X', null],
  [{ bg_type: 'custom', url: 'U', final_bg_type: 'default' }, 'default:portrait', null],
])('%j draws %s, and that picture is fetched ahead', async (record, key, materialId) => {
  jest.mocked(getChatBackgroundPaper).mockResolvedValue(record);
  const chat = open();
  await act(chat.current.fetchBackgroundPaper);
  const { resolvedBackground } = chat.current;
  expect(resolvedBackground).toMatchObject({ key, materialId });
  expect(getChatBackgroundPrefetchUrl(parseChatBackgroundResponse(record), 'portrait')).toBe(
    resolvedBackground.url,
  );
});

test.each<[ChatBackgroundRecord, boolean]>([
  [{ bg_type: 'moment', url: 'resized', material_id: 3 }, true],
  [{ bg_type: 'moment', url: 'U', material_id: 4 }, false],
  [{ final_bg_type: 'moment', final_url: 'U' }, true],
  [{ bg_type: 'custom', url: 'U' }, false],
])('whether %j is the moment 3 at U: %s', async (record, isIt) => {
  jest.mocked(getChatBackgroundPaper).mockResolvedValue(record);
  const chat = open();
  await act(chat.current.fetchBackgroundPaper);
  expect(chat.current.standsOn('3', 'U')).toBe(isIt);
});

test('a choice neither waits for an answer nor is undone by it, and the next user sees none of it', async () => {
  let answer = (_record: ChatBackgroundRecord) => {};
  const record = { bg_type: 'moment', moment_url: 'U', material_id: 3 };
  jest
    .mocked(getChatBackgroundPaper)
    .mockResolvedValue(record)
    .mockReturnValueOnce(
      new Promise((resolve) => {
        answer = resolve;
      }),
    );
  jest.mocked(setChatBackgroundPaper).mockResolvedValue({ url: 'U' });
  const chat = open();
  const fetched = chat.current.fetchBackgroundPaper();
  await act(() => chat.current.setBackgroundPaper('moment', 3, 'U'));
  answer({ bg_type: 'solid' });
  await act(() => fetched);
  expect(chat.current.momentPaper).toEqual({ materialId: 3, url: 'U' });

  act(() => useUserStore.setState({ userId: '2' }));
  expect(chat.current.mode).toBe('default');
});

test('the 101st chat takes the place of the one written longest ago', () => {
  const now = jest.spyOn(Date, 'now');
  for (let id = 101; id > 0; id -= 1) {
    now.mockReturnValue(200 - id);
    useChatBackgroundStore.getState().ensureCharacter(String(id));
  }
  now.mockRestore();
  expect(Object.keys(items())).toHaveLength(100);
  expect(items()[101]).toBeUndefined();
});

test.each([
  ['', '#000000'],
  ['no colour', '#000000'],
  ['#808080', '#2b2b2b'],
  ['white', '#9b9b9b'],
  ['#FF000080', '#79231680'],
])('the solid colour of %p is %s', (color, solid) => expect(solidColorOf(color)).toBe(solid));
