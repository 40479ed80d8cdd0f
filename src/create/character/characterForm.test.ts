import * as api from '#/create/createApi';
import { nextFilling } from '#/create/stores/formStores';
import { getCreateStore } from '#/create/stores/useCreateStore';
import { loadFullCharacterData, loadRichContent } from '#/create/useStoredParts';
import { getCharacterAuth } from '#/net/catalogueApi';
import { pickVideo } from '#/platform/files/mediaPicker';
import { isReadyToSave } from './formRules';
import { handleSelectGreetingVideo } from './introVideo';
import { createLongTexts } from './longTexts';
import { saveCharacter } from './saveCharacter';

jest.mock('#/create/createApi');
jest.mock('#/net/catalogueApi');
jest.mock('#/net/logFailure');
jest.mock('#/platform/files/mediaPicker', () => ({ pickVideo: jest.fn() }));

const store = getCreateStore(true, 'profile');
const form = store.getState;
const stored = {
  character_id: 'c',
  nickname: 'Ada',
  gender: 'female',
  image_url: 'u',
  face_url: 'f',
} as const;

beforeEach(() => {
  jest.resetAllMocks();
  jest.useFakeTimers();
  form().initCharStateUpdate(stored);
});

test('long texts reach the store after a pause and on leaving, but never one that was reset', () => {
  const texts = createLongTexts(store);
  const leave = texts.connect();
  texts.change('tagline', 'one');
  form().setName('Eve');
  expect([form().tagline, texts.copies.getState().tagline]).toEqual(['', 'one']);
  jest.advanceTimersByTime(250);
  expect(form().tagline).toBe('one');

  texts.change('tagline', 'two');
  form().initCharStateCreate();
  jest.advanceTimersByTime(250);
  expect([form().tagline, texts.copies.getState().tagline]).toEqual(['', '']);

  texts.change('greeting', 'three');
  leave();
  expect(form().greeting).toBe('three');
});

describe.each([
  ['rich content', { content_type: 2 }, loadRichContent, api.getRichContent as jest.Mock],
  ['cast', { character_type: 2 }, loadFullCharacterData, getCharacterAuth as jest.Mock],
])('the %s of a stored character', (_, kind, load, call) => {
  const answer = { optimization_code: 'stored', plot_file: { key: 'stored', name: '' } };
  beforeEach(() => form().initCharStateUpdate({ ...stored, ...kind }));

  test('must have come before an update', async () => {
    call.mockRejectedValueOnce(new Error('offline')).mockResolvedValue(answer);
    await load(store);
    expect(isReadyToSave(form())).toBe(false);
    await load(store);
    expect(isReadyToSave(form())).toBe(true);
  });

  test('does not replace what a draft has brought', async () => {
    call.mockResolvedValue(answer);
    const loading = load(store);
    store.setState({ optimizationCode: 'draft', plot_file_key: 'draft', ...nextFilling() });
    await loading;
    expect(form()).toMatchObject({ optimizationCode: 'draft', plot_file_key: 'draft' });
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

  test('stops the save when it fails', async () => {
    await beginUpload(() => Promise.reject(new Error('offline')));
    const saving = saveCharacter(store, { isEdit: true, isAdvanced: false });
    await jest.advanceTimersByTimeAsync(1000);
    expect(await saving).toBeUndefined();
    expect(api.updateCharacter).not.toHaveBeenCalled();
  });

  test('is not given to the next character', async () => {
    await beginUpload(async () => ({ key: 'k', url: 'u' }));
    form().initCharStateUpdate({ ...stored, character_id: 'next' });
    await jest.advanceTimersByTimeAsync(1000);
    expect(form().greetingVideoKey).toBe('');
  });
});
