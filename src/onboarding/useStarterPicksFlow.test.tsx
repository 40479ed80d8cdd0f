import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { SWRConfig } from 'swr';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { useUserStore } from '#/stores/useUserStore';
import { useToastStore } from '#/ui/toasts/showToast';
import {
  getStarterPicksTagCharacters,
  getStarterPicksTags,
  type StarterPickCharacter,
  type StarterPickTag,
  submitStarterPicksOrientation,
} from './starterPicksApi';
import { useStarterPicksFlow } from './useStarterPicksFlow';

jest.mock('#/account/useUserAction', () => ({ useUserAction: () => ({ updateUserInfo: mockRefresh }) }));
jest.mock('@react-navigation/native', () => ({ useNavigation: () => ({ navigate: jest.fn() }) }));
jest.mock('./starterPicksApi', () => ({
  ...jest.requireActual('./starterPicksApi'),
  submitStarterPicksOrientation: jest.fn(),
  getStarterPicksTags: jest.fn(),
  getStarterPicksTagCharacters: jest.fn(),
}));
const submit = jest.mocked(submitStarterPicksOrientation);
const getCharacters = jest.mocked(getStarterPicksTagCharacters);
const mockRefresh = jest.fn();

const tag = (tag_id: string) => ({ tag_id, tag_name: tag_id }) as StarterPickTag;
const characters = (...ids: string[]) =>
  ids.map((character_id) => ({ character_id, nickname: character_id }) as StarterPickCharacter);

const wrapper = ({ children }: { children: ReactNode }) => (
  <SWRConfig value={{ provider: () => new Map() }}>{children}</SWRConfig>
);

beforeEach(() => {
  jest.resetAllMocks();
  mockRefresh.mockResolvedValue(undefined);
  jest.mocked(getStarterPicksTags).mockResolvedValue([tag('sea'), tag('space'), tag('tea')]);
  useUserStore.setState({ userId: '1', onboardingStatus: 'orientation_selection' });
  useToastStore.setState({ toast: null });
});

/** Stands on the tag step. */
async function start() {
  const { result } = renderHook(useStarterPicksFlow, { wrapper });
  act(() => result.current.selectOrientation('female'));
  await act(async () => {
    result.current.handlePrimaryPress();
    result.current.handlePrimaryPress();
  });
  return result;
}

test('the orientation is sent once, and the new stage does not begin the steps again', async () => {
  mockRefresh.mockImplementation(async () => {
    useUserStore.setState({ onboardingStatus: 'character_selection' });
    throw new Error('Please wait');
  });
  const flow = await start();
  expect(submit).toHaveBeenCalledTimes(1);
  expect(useConfigPersistStore.getState().gender).toBe('Female');
  expect(flow.current).toMatchObject({ open: true, step: 'tags', loading: false });
  expect(flow.current.tags).toHaveLength(3);
  expect(useToastStore.getState().toast?.text2).toBe('Please wait');
});

test('the last tapped tag opens its characters, however late an earlier one answers', async () => {
  const answers = new Map<string, (found: StarterPickCharacter[]) => void>();
  getCharacters.mockImplementation((id) => new Promise((resolve) => answers.set(id, resolve)));
  const flow = await start();
  act(() => flow.current.handleEnterCharacters('sea', null));
  act(() => flow.current.handleEnterCharacters('space', null));
  await act(async () => answers.get('sea')?.(characters('mermaid')));
  expect(flow.current.step).toBe('tags');
  await act(async () => answers.get('space')?.(characters('pilot', 'robot')));
  expect(flow.current).toMatchObject({ step: 'characters', characters: characters('pilot', 'robot') });
});

test('a tag that failed can be tapped again', async () => {
  getCharacters.mockRejectedValueOnce(new Error()).mockResolvedValue(characters('mermaid'));
  const flow = await start();
  await act(async () => flow.current.handleEnterCharacters('sea', null));
  expect(flow.current.step).toBe('tags');
  expect(useToastStore.getState().toast?.text2).toBe('Failed to load starter characters.');
  await act(async () => flow.current.handleEnterCharacters('sea', null));
  expect(flow.current.step).toBe('characters');
});

test('tags in view are fetched ahead, once each', async () => {
  getCharacters.mockImplementation(async (id) => characters(`${id} one`, `${id} two`));
  const flow = await start();
  await act(async () => flow.current.handleEnterCharacters('sea', null));
  await act(async () => flow.current.handleVisibleTagIdsChange(['sea', 'space']));
  expect(getCharacters.mock.calls).toEqual([['sea'], ['space']]);

  act(() => flow.current.handleSelectCharacter('sea two'));
  expect(flow.current.canContinue).toBe(true);
  await act(async () => flow.current.handleSwitchTagInCharacterStep('space'));
  expect(flow.current).toMatchObject({
    characters: characters('space one', 'space two'),
    canContinue: false,
  });
  await act(async () => flow.current.handleVisibleTagIdsChange(['space', 'sea']));
  expect(getCharacters).toHaveBeenCalledTimes(2);
});
