import { act, fireEvent, render } from '@testing-library/react';
import type { ChatMessage } from '#/chatdata/types';
import { captureView } from '#/platform/pictures/captureView';
import { AppChatListShare } from './AppChatListShare';

jest.mock('#/platform/pictures/captureView', () => ({ captureView: jest.fn(async () => 'card.png') }));

test('a card is captured when the pictures among its messages have come as well', async () => {
  jest.useFakeTimers();
  const message = { id: '1', type: 'message', sender_type: 'character', content_type: 'image' };
  const row = { ...message, content: 'https://wexly.test/a.png' } as ChatMessage & { id: string };
  const { container } = render(
    <AppChatListShare chatKey="1" messages={[row]} link="https://wexly.test" onImageGenerated={() => {}} />,
  );
  const pictures = [...container.querySelectorAll('img')];
  expect(pictures).toHaveLength(2);
  for (const picture of pictures) {
    await act(async () => jest.advanceTimersByTime(1000));
    expect(captureView).not.toHaveBeenCalled();
    fireEvent.load(picture);
  }
  await act(async () => jest.advanceTimersByTime(1000));
  expect(captureView).toHaveBeenCalledTimes(1);
});
