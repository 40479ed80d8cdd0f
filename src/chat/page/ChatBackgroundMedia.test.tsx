import { render } from '@testing-library/react';
import { ChatVideoPlayer } from '#/chat/view/ChatVideoPlayer';
import { ChatBackgroundMedia } from './ChatBackgroundMedia';

jest.mock('#/chat/view/ChatVideoPlayer', () => ({ ChatVideoPlayer: jest.fn(() => null) }));

const video = {
  latestMediaType: 'video',
  latestMediaUrl: 'https://media.test/a.mp4',
  cachedVideoUri: null,
  videoSoundEnabled: true,
};

test.each([
  [{}, 'https://media.test/a.mp4', true],
  [{ cachedVideoUri: 'file:///a.mp4' }, 'file:///a.mp4', true],
  [{ shouldMuteChatVideo: true }, 'https://media.test/a.mp4', false],
])('a video with %p plays from %s, its sound on: %p', (props, videoSource, videoSoundEnabled) => {
  render(<ChatBackgroundMedia {...video} {...props} />);
  expect(ChatVideoPlayer).toHaveBeenLastCalledWith(
    expect.objectContaining({ videoSource, videoSoundEnabled }),
    undefined,
  );
});
