import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { ChatVoiceUrl } from '#/chat/view/rows/ChatVoiceUrl';
import { see } from './support/phone';

test('a voice that has yet to be heard is stopped by a second tap, and by leaving the app', async () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  const leaveApp = () => listen.mock.lastCall![1]('background');
  render(<ChatVoiceUrl chatKey="7" audioUrl="https://wexly.test/slow.mp3" durationSecs={3} />);
  const tap = () => fireEvent.press(screen.getByRole('button'));
  for (const stop of [tap, leaveApp]) {
    await act(async () => tap());
    await see(() => expect(screen.getByLabelText('Stop voice 3"')).toBeTruthy());
    act(stop);
    expect(screen.getByLabelText('Play recording 3"')).toBeTruthy();
  }
});
