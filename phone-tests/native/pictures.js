jest.mock('expo-video', () => {
  const createVideoPlayer = () =>
    require('../support/nativeObject')('play pause replay replace replaceAsync seekBy release', {
      status: 'idle',
      generateThumbnailsAsync: async () => [{ uri: 'file:///cache/still.jpg', width: 100, height: 100 }],
      playing: false,
      currentTime: 0,
      duration: 0,
    });
  return {
    VideoView: 'VideoView',
    createVideoPlayer,
    useVideoPlayer: (_source, setUp) =>
      require('react').useState(() => {
        const player = createVideoPlayer();
        setUp?.(player);
        return player;
      })[0],
  };
});

// It stays without a context, as before its first frame.
jest.mock('expo-gl', () => ({ GLView: 'GLView' }));

jest.mock('expo-image-manipulator', () => {
  const picture = { uri: 'file:///cache/changed.jpg', width: 100, height: 100 };
  const context = {
    crop: () => context,
    resize: () => context,
    rotate: () => context,
    release() {},
    renderAsync: async () => ({
      ...picture,
      release() {},
      saveAsync: async () => ({ ...picture, base64: '' }),
    }),
  };
  return {
    ImageManipulator: { manipulate: () => context },
    SaveFormat: { JPEG: 'jpeg', PNG: 'png', WEBP: 'webp' },
  };
});

jest.mock('react-native-view-shot', () => ({
  ...jest.requireActual('react-native-view-shot'),
  __esModule: true,
  captureRef: jest.fn(async () => 'file:///cache/capture.png'),
  releaseCapture: jest.fn(),
}));
