import type { VideoPlayer } from 'expo-video';
import { AppState } from 'react-native';
import { keepPlaying } from './usePlayWhileSeen';

test('a video that still loads when the user leaves the app begins only when they are back', () => {
  const listen = jest.spyOn(AppState, 'addEventListener').mockReturnValue({ remove() {} });
  const player = {
    status: 'loading',
    playing: false,
    play: () => Object.assign(player, { playing: true }),
    pause: () => Object.assign(player, { playing: false }),
  };
  keepPlaying(player as unknown as VideoPlayer);
  const [, changeState] = listen.mock.lastCall!;
  changeState('background');
  expect(player.playing).toBe(false);
  changeState('active');
  expect(player.playing).toBe(true);
});
