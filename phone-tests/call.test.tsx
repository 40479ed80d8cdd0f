import { DeviceEventEmitter } from 'react-native';
import { createRtcEngine, type RtcEvents } from '#/platform/sound/rtcEngine';

const native = jest.requireMock('react-native-agora/lib/commonjs/specs').default;
const ALREADY_JOINED = -17;
const [DISCONNECTED, RECONNECTING, FAILED] = [1, 4, 5];

test.each([
  ['left and joined again, without a word of a lost line', FAILED, ['join', 'leave', 'join']],
  ['joined again also when the engine has nothing to report', DISCONNECTED, ['join', 'leave', 'join']],
  ['kept while the engine is on its way back by itself', RECONNECTING, ['join']],
])('a channel that the engine still holds is %s', async (_, state, steps) => {
  jest.useFakeTimers();
  const taken: string[] = [];
  native.callApi = ({ funcName }: { funcName: string }) => {
    const [, step] = /_(join|leave)Channel/.exec(funcName) ?? [];
    if (step) taken.push(step);
    if (step === 'leave' && state !== DISCONNECTED) {
      const data = JSON.stringify({ connection: {}, state: DISCONNECTED, reason: 5 });
      const event = 'RtcEngineEventHandler_onConnectionStateChanged';
      setTimeout(() => DeviceEventEmitter.emit('AgoraRtcNg:onEvent', { event, data }));
    }
    if (funcName.includes('getConnectionState')) return JSON.stringify({ result: state });
    return JSON.stringify({ result: step === 'join' && !taken.includes('leave') ? ALREADY_JOINED : 0 });
  };
  const onConnectionStateChanged = jest.fn();
  const engine = await createRtcEngine('app', {
    onConnectionStateChanged,
  } as Partial<RtcEvents> as RtcEvents);
  const joined = engine.joinChannel('token', 'channel', 0);
  await jest.advanceTimersByTimeAsync(5000);
  await joined;
  expect(taken).toEqual(steps);
  expect(onConnectionStateChanged).not.toHaveBeenCalled();
});
