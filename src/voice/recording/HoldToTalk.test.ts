import { startRecording } from '#/platform/sound/soundRecorder';
import { ensureMicPermission } from '#/voice/ensureMicPermission';
import { HoldToTalk } from './HoldToTalk';

jest.mock('#/platform/sound/soundRecorder', () => ({ startRecording: jest.fn() }));
jest.mock('#/platform/sound/microphone', () => ({}));
jest.mock('#/platform/showAlert');
jest.mock('#/voice/ensureMicPermission');
jest.mock('#/voice/playback', () => ({ stopAllAudio() {} }));

const OPENING_MS = 50;

test.each([
  { name: 'too short', ms: 999, sent: 0 },
  { name: 'just long enough', ms: 1000, sent: 1 },
  { name: 'over before the microphone is open', ms: -20, sent: 0 },
  { name: 'past the limit', ms: 300, lead: 119_800, sent: 1 },
  { name: 'past the limit in the cancel zone', ms: 300, lead: 119_800, isInZone: true, sent: 0 },
  { name: 'the one that got the permission', ms: 2000, permission: 'granted_now' as const, sent: 0 },
  { name: 'refused', ms: 2000, permission: 'denied' as const, sent: 0 },
])(
  'a hold that is $name sends $sent and frees the microphone',
  async ({ ms, lead = 0, isInZone, permission, sent }) => {
    jest.useFakeTimers();
    let isOpen = false;
    jest.mocked(ensureMicPermission).mockResolvedValue(permission ?? 'granted');
    jest.mocked(startRecording).mockImplementation(async () => {
      await new Promise((resolve) => setTimeout(resolve, OPENING_MS));
      const start = Date.now() - lead;
      isOpen = true;
      return {
        sample: () => ({ isRecording: true, durationMillis: Date.now() - start }),
        async stop() {
          isOpen = false;
          return 'blob:recording';
        },
      };
    });
    const onRecorded = jest.fn();
    const hold = new HoldToTalk({ onRecorded });

    const done = hold.start();
    hold.setCancelZone(!!isInZone);
    await jest.advanceTimersByTimeAsync(OPENING_MS + ms);
    hold.end(false);
    await jest.advanceTimersByTimeAsync(0);
    await jest.advanceTimersByTimeAsync(OPENING_MS);
    await done;

    expect(onRecorded).toHaveBeenCalledTimes(sent);
    expect(isOpen).toBe(false);
    expect(hold.store.getState()).toMatchObject({ isBusy: false, isPanelVisible: false });
  },
);
