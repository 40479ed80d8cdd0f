import { act, renderHook } from '@testing-library/react';
import * as api from '#/create/createApi';
import { readCharacter, useStored } from '#/create/readStored';
import { nextFilling } from '#/create/stores/formStores';
import { getCreateStore } from '#/create/stores/useCreateStore';
import { getCharacterAuth } from '#/net/catalogueApi';
import { pickVideo } from '#/platform/files/mediaPicker';
import { getCreatedList } from '#/profile/profileApi';
import { handleRemoveGreetingVideo, handleSelectGreetingVideo } from './introVideo';
import { saveCharacter } from './saveCharacter';

jest.mock('#/create/createApi');
jest.mock('#/net/catalogueApi');
jest.mock('#/net/logFailure');
jest.mock('#/profile/profileApi');
jest.mock('#/platform/files/mediaPicker', () => ({ pickVideo: jest.fn() }));

const store = getCreateStore(true, 'profile');
const form = store.getState;
const stored = {
  character_id: 'c',
  nickname: 'Ada',
  gender: 'female' as const,
  image_url: 'u',
  face_url: 'f',
  introduction: 'Keeps bees.',
  greeting: 'Hello.',
};

const serve = (record: object) =>
  jest
    .mocked(getCreatedList)
    .mockResolvedValue({ list: [{ item_type: 'character', item_id: 'c', ...stored, ...record }] });

beforeEach(() => {
  jest.resetAllMocks();
  jest.useFakeTimers();
  form().initCharStateUpdate(stored);
});

describe.each([
  ['rich content', { content_type: 2 }, api.getRichContent as jest.Mock],
  ['cast', { character_type: 2 }, getCharacterAuth as jest.Mock],
])('the %s of a stored character', (_, kind, call) => {
  const answer = { optimization_code: 'stored', plot_file: { key: 'stored', name: '' } };
  beforeEach(() => {
    form().initCharStateUpdate({ ...stored, ...kind });
    serve(kind);
  });

  test('must have come before an update', async () => {
    call.mockRejectedValueOnce(new Error('offline')).mockResolvedValue(answer);
    const { result } = renderHook(() => useStored(store, () => readCharacter(store)));
    await act(() => jest.advanceTimersByTimeAsync(0));
    expect(result.current?.hasFailed).toBe(true);
    await act(() => result.current!.retry());
    expect(result.current).toBeUndefined();
  });

  test('does not replace what a draft has brought', async () => {
    call.mockResolvedValue(answer);
    renderHook(() => useStored(store, () => readCharacter(store)));
    const draft = { optimizationCode: 'draft', plot_file_key: 'draft' };
    act(() => store.setState({ ...draft, isUnread: false, ...nextFilling() }));
    await act(() => jest.advanceTimersByTimeAsync(0));
    expect(form()).toMatchObject(draft);
  });
});

describe('an intro video that still uploads', () => {
  async function beginUpload(ending: () => Promise<{ key: string; url: string }>) {
    jest.mocked(pickVideo).mockResolvedValue({ uri: 'blob:v', width: 1, height: 1 });
    jest
      .mocked(api.uploadGreetingVideo)
      .mockReturnValue(new Promise((end) => setTimeout(end, 1000)).then(ending));
    handleSelectGreetingVideo(store);
    await jest.advanceTimersByTimeAsync(1);
  }

  test.each([
    ['fails', () => {}],
    ['is taken out', () => handleRemoveGreetingVideo(store)],
  ])('is left out of the save when it %s', async (_, interrupt) => {
    serve({});
    await beginUpload(() => Promise.reject(new Error('offline')));
    const saving = saveCharacter(store, { isEdit: true, isAdvanced: false });
    form().setName('Typed meanwhile');
    interrupt();
    await jest.advanceTimersByTimeAsync(1000);
    await saving;
    expect(api.updateCharacter).toHaveBeenCalledWith(
      expect.objectContaining({ nickname: 'Typed meanwhile', greeting_video_key: '' }),
    );
  });

  test('is not given to the next character', async () => {
    await beginUpload(async () => ({ key: 'k', url: 'u' }));
    form().initCharStateUpdate({ ...stored, character_id: 'next' });
    await jest.advanceTimersByTimeAsync(1000);
    expect(form().greetingVideoKey).toBe('');
  });
});
