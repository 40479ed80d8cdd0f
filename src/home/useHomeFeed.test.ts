import { act, renderHook } from '@testing-library/react';
import { useSessionStore } from '#/account/useSessionStore';
import { publicRead } from '#/net/reads';
import { useHomeFeed } from './useHomeFeed';

jest.mock('@react-navigation/native', () => ({ useFocusEffect: jest.requireActual('react').useEffect }));
jest.mock('#/net/reads', () => {
  const answerNothing = jest.fn(async () => ({}));
  return { publicRead: answerNothing, authRead: answerNothing };
});

const settle = () => act(() => new Promise((resolve) => setTimeout(resolve, 20)));

test('each choice of tags is asked for once, also one that was there before', async () => {
  renderHook(() => useHomeFeed('For You', 'a'));
  await settle();
  for (const tags of [['1'], [], ['1']]) {
    act(() => useSessionStore.getState().setSelectedTags({ tags, contentTypes: [] }));
    await settle();
  }
  const asked = jest
    .mocked(publicRead)
    .mock.calls.flatMap(([path, body]) => (path.startsWith('/recommend') ? [body] : []));
  expect(asked).toMatchObject([{ tag_ids: [] }, { tag_ids: ['1'] }, { tag_ids: [] }, { tag_ids: ['1'] }]);
});
