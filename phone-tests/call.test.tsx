import { createRtcEngine, type RtcEvents } from '#/platform/sound/rtcEngine';

const native = jest.requireMock('react-native-agora/lib/commonjs/specs').default;
const ALREADY_JOINED = -17;
const RECONNECTING = 4;

test.each([
  ['left, so that the next try gets in', 5, true],
  ['kept while the engine is on its way back by itself', RECONNECTING, false],
])('a channel that the engine still holds is %s', async (_, state, isLeft) => {
  const calls: string[] = [];
  native.callApi = ({ funcName }: { funcName: string }) => {
    calls.push(funcName.split('_')[1]!);
    const result = { joinChannel: ALREADY_JOINED, getConnectionState: state }[calls.at(-1)!] ?? 0;
    return JSON.stringify({ result });
  };
  const engine = await createRtcEngine('app', {} as RtcEvents);
  await engine.joinChannel('token', 'channel', 0);
  expect(calls.includes('leaveChannel')).toBe(isLeft);
});
