import { AxiosError, type AxiosResponse } from 'axios';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { getChatMediaSetting, saveChatMediaSetting } from '#/chatdata/chatMediaApi';
import { i18nKey } from '#/i18n/i18nKey';
import { ApiResponseError } from '#/net/apiResponse';
import { useUserStore } from '#/stores/useUserStore';
import { fetchMediaSwitches, saveMediaSwitches } from './mediaSwitches';

jest.mock('#/chatdata/chatMediaApi');

const lost = new AxiosError('Network Error');
const refusal = new ApiResponseError('No', { data: { code: 3 } } as AxiosResponse);

let stored = { auto_gen_image: false, auto_gen_video: false, auto_gen_audio: false };
/** By save, what goes wrong with it. */
let mishaps: (Error | undefined)[];
let isSilent: boolean;

const save = (wanted: Parameters<typeof saveMediaSwitches>[0]) =>
  saveMediaSwitches(wanted, i18nKey('Failed to update setting'));

function switches() {
  const { autoGenImage, autoGenVideo, autoGenAudio } = useConfigPersistStore.getState();
  return [autoGenImage, autoGenVideo, autoGenAudio];
}

beforeEach(async () => {
  jest.spyOn(console, 'error').mockImplementation();
  useUserStore.setState({ userId: null });
  useUserStore.setState({ userId: '1' });
  stored = { auto_gen_image: false, auto_gen_video: false, auto_gen_audio: false };
  mishaps = [];
  isSilent = false;
  jest.mocked(getChatMediaSetting).mockImplementation(async () => {
    if (isSilent) throw lost;
    return { ...stored };
  });
  jest.mocked(saveChatMediaSetting).mockImplementation(async (change) => {
    const mishap = mishaps.shift();
    if (mishap !== refusal) stored = { ...stored, ...JSON.parse(JSON.stringify(change)) };
    if (mishap) throw mishap;
  });
  await fetchMediaSwitches();
});

test.each([
  ['both are taken', [], [true, true], [false, true, false]],
  ['the first is refused', [refusal], [false, true], [false, true, false]],
  ['the second is refused', [undefined, refusal], [true, false], [true, false, false]],
  ['both are refused', [refusal, refusal], [false, false], [false, false, false]],
  ['both lose their answer', [lost, undefined, lost], [true, true], [false, true, false]],
])('switches move at once, and end where the service has them: %s', async (_case, faults, taken, end) => {
  mishaps = faults;
  const saves = [
    save({ autoGenImage: true, autoGenVideo: false }),
    save({ autoGenImage: false, autoGenVideo: true }),
  ];
  expect(switches()).toEqual([false, true, false]);
  expect(await Promise.all(saves)).toEqual(taken);
  expect(switches()).toEqual(end);
});

test('what may cost gems looks on until the service can be asked', async () => {
  stored.auto_gen_image = true;
  await fetchMediaSwitches();
  mishaps = [lost, lost];
  isSilent = true;
  expect(await save({ autoGenImage: false, autoGenVideo: true })).toBe(false);
  expect(switches()).toEqual([true, true, false]);
  isSilent = false;
  await fetchMediaSwitches();
  expect(switches()).toEqual([false, true, false]);
});
