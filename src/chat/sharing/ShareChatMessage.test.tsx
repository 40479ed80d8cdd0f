import { act, fireEvent, render, screen } from '@testing-library/react';
import { saveMediaToStorage } from '#/media/saveMediaToStorage';
import { releaseCapture } from '#/platform/pictures/captureView';
import { TestFrame } from '#/ui/TestFrame';
import { AppChatListShare } from './AppChatListShare';
import { ShareChatMessage } from './ShareChatMessage';

jest.mock('./AppChatListShare', () => ({ AppChatListShare: jest.fn(() => null) }));
jest.mock('./uploadCard', () => ({ uploadCard: jest.fn() }));
jest.mock('#/chatdata/chatApi', () => ({ shareMsgStats: jest.fn(async () => {}) }));
jest.mock('#/media/saveMediaToStorage');
jest.mock('#/platform/pictures/captureView');
jest.mock('#/media/sharing/useModeration', () => ({
  useModeration: () => (action: () => unknown) => action(),
}));

test('a card that is being saved keeps its file when the next one takes its place', async () => {
  let finish = () => {};
  jest.mocked(saveMediaToStorage).mockReturnValue(
    new Promise((resolve) => {
      finish = resolve;
    }),
  );
  render(<ShareChatMessage visible onClose={() => {}} chatKey="1" ids={[]} />, { wrapper: TestFrame });
  const capture = (file: string) =>
    act(async () => jest.mocked(AppChatListShare).mock.lastCall![0].onImageGenerated(file));
  await capture('first.png');
  fireEvent.click(screen.getByRole('button', { name: 'Image' }));
  await capture('second.png');
  expect(releaseCapture).not.toHaveBeenCalled();
  await act(async () => finish());
  expect(jest.mocked(releaseCapture).mock.calls).toEqual([['first.png']]);
});
