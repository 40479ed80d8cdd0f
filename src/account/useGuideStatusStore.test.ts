import { keyValueStore } from '#/platform/storage/keyValueStore';
import { useUserStore } from '#/stores/useUserStore';
import { GuideRegistryKey as Guide, type GuideStatus } from './guideStatus';
import { getGuideStatus, updateGuideStatus } from './guideStatusApi';
import { buildMigratePatchFromLegacyStores } from './legacyGuideFlags';
import { useChatPersistStore } from './useChatPersistStore';
import { useConfigPersistStore } from './useConfigPersistStore';
import { useGuideStatusStore } from './useGuideStatusStore';
import { ratingStoreRead, useRatingStore } from './useRatingStore';

jest.mock('./guideStatusApi');
const get = jest.mocked(getGuideStatus);
const update = jest.mocked(updateGuideStatus);

const store = () => useGuideStatusStore.getState();
const moved = { [Guide.APP_MIGRATE_DONE_V1]: true };

/** A promise that the test settles when it likes. */
function later<T>() {
  let resolve!: (value: T) => void;
  let reject!: (error: Error) => void;
  const promise = new Promise<T>((onResolve, onReject) => {
    resolve = onResolve;
    reject = onReject;
  });
  return { promise, resolve, reject };
}

beforeAll(() => ratingStoreRead);

beforeEach(() => {
  jest.useFakeTimers();
  keyValueStore.clear();
  store().reset();
  useChatPersistStore.setState(useChatPersistStore.getInitialState());
  useConfigPersistStore.setState(useConfigPersistStore.getInitialState());
  useUserStore.getState().clearUser();
  get.mockReset().mockResolvedValue(moved);
  update.mockReset().mockResolvedValue(null);
});

describe('sending changes', () => {
  test('a burst travels in one request, and everybody waits for it', async () => {
    const done: string[] = [];
    store()
      .setAndSync(Guide.STORY_FIRST_ENTER_SHOWN, true)
      .then(() => done.push('first'));
    await jest.advanceTimersByTimeAsync(150);
    store()
      .setAndSync(Guide.CHAT_MEMORY_LIMIT_GUIDE_TRIGGER_COUNT, 1)
      .then(() => done.push('second'));
    store().setAndSync(Guide.CHAT_MEMORY_LIMIT_GUIDE_TRIGGER_COUNT, 2);
    expect(store().getValue(Guide.STORY_FIRST_ENTER_SHOWN)).toBe(true);
    await jest.advanceTimersByTimeAsync(199);
    expect(update).not.toHaveBeenCalled();
    await jest.advanceTimersByTimeAsync(1);
    expect(update.mock.calls).toEqual([
      [{ [Guide.STORY_FIRST_ENTER_SHOWN]: true, [Guide.CHAT_MEMORY_LIMIT_GUIDE_TRIGGER_COUNT]: 2 }],
    ]);
    expect(done).toEqual(['first', 'second']);
    expect(store().syncStatus).toBe('clean');
  });

  test('a change during a request follows at once, and a failed one goes out with the next', async () => {
    const request = later<null>();
    update.mockReturnValueOnce(request.promise).mockRejectedValueOnce(new Error('offline'));
    store().setAndSync(Guide.STORY_FIRST_ENTER_SHOWN, true);
    await jest.advanceTimersByTimeAsync(200);
    store().setAndSync(Guide.MODEL_FIRST_CHOOSE_SHOWN, true);
    expect(store().syncStatus).toBe('syncing');
    request.resolve(null);
    await jest.advanceTimersByTimeAsync(0);
    expect(update).toHaveBeenLastCalledWith({ [Guide.MODEL_FIRST_CHOOSE_SHOWN]: true });
    expect(store().syncStatus).toBe('failed');

    await jest.advanceTimersByTimeAsync(200);
    expect(update).toHaveBeenCalledTimes(3);
    expect(store()).toMatchObject({ syncStatus: 'clean', pendingPatches: [] });
  });

  test('guides count as shown during the first run, and nothing is recorded', async () => {
    useUserStore.setState({ onboardingStatus: 'profile_setup' });
    await store().setAndSync(Guide.STORY_FIRST_ENTER_SHOWN, false);
    expect(store().getValue(Guide.STORY_FIRST_ENTER_SHOWN)).toBe(true);
    expect(store().getValue(Guide.HOME_CLICKED_TAGS)).toBe(store().getValue(Guide.HOME_CLICKED_TAGS));
    expect(store()).toMatchObject({ guideStatus: {}, pendingPatches: [] });
  });
});

describe('loading a user', () => {
  test("the server's flags are laid over those of the same user and replace those of another", async () => {
    get.mockResolvedValue({ ...moved, [Guide.STORY_FIRST_ENTER_SHOWN]: true });
    store().setLocal(Guide.MODEL_FIRST_CHOOSE_SHOWN, true);
    await store().initializeForUser('1');
    expect(Object.keys(store().guideStatus)).toHaveLength(3);
    await store().initializeForUser('2');
    expect(Object.keys(store().guideStatus)).toHaveLength(2);
    expect(JSON.parse(keyValueStore.getString('guide-status-storage')!)).toEqual({
      state: { guideStatus: store().guideStatus, activeUserId: '2' },
      version: 0,
    });
  });

  test('answers for a user who has left change nothing', async () => {
    const [load, single] = [later<GuideStatus>(), later<GuideStatus>()];
    get.mockReturnValueOnce(load.promise).mockReturnValueOnce(single.promise);
    const first = store().initializeForUser('1');
    const hydrate = store().hydrate([Guide.HOME_CLICKED_TAGS]);
    await store().initializeForUser('2');
    load.resolve({ [Guide.STORY_FIRST_ENTER_SHOWN]: true });
    single.resolve({ [Guide.HOME_CLICKED_TAGS]: ['Elf'] });
    await Promise.all([first, hydrate]);
    expect(store()).toMatchObject({ guideStatus: moved, dataState: 'ready', activeUserId: '2' });
    expect(update).not.toHaveBeenCalled();
  });

  test('one lost answer brings no guide back on a new phone, before anybody could show it', async () => {
    get.mockRejectedValueOnce(new Error('lost')).mockResolvedValue({
      ...moved,
      [Guide.RELATIONSHIP_GUIDE_SHOWN]: true,
    });
    const known: unknown[] = [];
    const stop = useGuideStatusStore.subscribe(({ dataState, guideStatus }) => {
      if (dataState === 'ready') known.push(guideStatus[Guide.RELATIONSHIP_GUIDE_SHOWN]);
    });
    await store().initializeForUser('1');
    stop();
    expect(new Set(known)).toEqual(new Set([true]));
  });

  test('what only the device knows moves to the server once, also after a failed answer', async () => {
    keyValueStore.set('rose_button_first_seen_global', '1');
    keyValueStore.set('profile_coin_usd_popover_seen', 'true');
    useChatPersistStore.setState({ firstEnterStory: false, hasShownFirstPlayVoiceModal: true });
    useConfigPersistStore.setState({ clickedTagsWithBadge: ['Elf'] });
    const patch = {
      [Guide.STORY_FIRST_ENTER_SHOWN]: true,
      [Guide.VOICE_FIRST_PLAY_MODAL_SHOWN]: true,
      [Guide.PROFILE_COIN_USD_POPOVER_SHOWN]: true,
      [Guide.HOME_CLICKED_TAGS]: ['Elf'],
    };
    expect(buildMigratePatchFromLegacyStores()).toEqual(patch);

    get.mockRejectedValue(new Error('offline'));
    update.mockRejectedValueOnce(new Error('offline'));
    await store().initializeForUser('1');
    expect(store().guideStatus).toEqual({});
    await store().initializeForUser('1');
    expect(update).toHaveBeenLastCalledWith({ ...patch, ...moved });
    expect(store().guideStatus).toEqual({ ...patch, ...moved });
    await store().initializeForUser('1');
    expect(update).toHaveBeenCalledTimes(2);
  });

  test("the server's flags reach the places where screens look without it", async () => {
    keyValueStore.set('rose_button_first_seen_global', 'true');
    get.mockResolvedValue({
      ...moved,
      [Guide.STORY_FIRST_ENTER_SHOWN]: true,
      [Guide.MODALS_PROMO_RATING_SHOWN]: true,
      [Guide.RELATIONSHIP_ROSE_BUTTON_SEEN]: false,
      [Guide.HOME_CLICKED_TAGS]: ['Elf', 7] as string[],
    });
    await store().initializeForUser('1');
    expect(useChatPersistStore.getState()).toMatchObject({
      firstEnterStory: false,
      firstEnterChooseModel: true,
    });
    expect(useRatingStore.getState().hasShownPromoRating).toBe(true);
    expect(keyValueStore.getString('rose_button_first_seen_global')).toBe('true');
    expect(useConfigPersistStore.getState().clickedTagsWithBadge).toEqual(['Elf']);
  });
});
