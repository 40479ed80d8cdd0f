import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { saveChatMediaSetting } from '#/chatdata/chatMediaApi';
import { i18nKey } from '#/i18n/i18nKey';
import { saveMediaSwitches } from './mediaSwitches';

jest.mock('#/chatdata/chatMediaApi');
const send = jest.mocked(saveChatMediaSetting);

const save = (wanted: Parameters<typeof saveMediaSwitches>[0]) =>
  saveMediaSwitches(wanted, i18nKey('Failed to update setting'));

function switches() {
  const { autoGenImage, autoGenVideo, autoGenAudio } = useConfigPersistStore.getState();
  return [autoGenImage, autoGenVideo, autoGenAudio];
}

test.each([
  [true, false, [true, false, false]],
  [false, true, [false, true, false]],
  [false, false, [false, false, false]],
])('saves go one after the other and end on what was confirmed (%s, %s)', async (first, second, end) => {
  jest.spyOn(console, 'error').mockImplementation();
  send.mockReset();
  useConfigPersistStore.setState({ autoGenImage: false, autoGenVideo: false, autoGenAudio: false });
  for (const isTaken of [first, second]) {
    send.mockImplementationOnce(() => (isTaken ? Promise.resolve() : Promise.reject(new Error('Offline'))));
  }
  const saves = [
    save({ autoGenImage: true, autoGenVideo: false }),
    save({ autoGenImage: false, autoGenVideo: true }),
  ];
  expect(send).toHaveBeenCalledTimes(1);
  expect(switches()).toEqual([false, true, false]);
  await Promise.all(saves);
  expect(switches()).toEqual(end);
});

test('a switch that is moved to and fro without the service stays where it stood', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  send.mockReset().mockRejectedValue(new Error('Offline'));
  await Promise.all([save({ autoGenAudio: true }), save({ autoGenAudio: false })]);
  expect(switches()[2]).toBe(false);
});
