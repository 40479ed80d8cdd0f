import { createEvent, fireEvent, render, screen } from '@testing-library/react';
import '#/platform/touch/SecondTapGuard';
import { Composer } from './Composer';
import { MiniPhone } from './MiniPhone';

/** The one that can be seen: it sends, or is the microphone. */
const button = () => screen.getByRole('button');
document.elementFromPoint = button;

let time = 1000;
function tap(): void {
  const click = createEvent.click(button(), { detail: 1, clientX: 340, clientY: 780 });
  time += 200;
  Object.defineProperty(click, 'timeStamp', { value: time });
  fireEvent(button(), click);
}

test('each of the texts that are sent quickly counts, and no second tap reaches the microphone', () => {
  const phone = new MiniPhone('7');
  phone.state.setState({ status: 'ready' });
  const send = jest.spyOn(phone, 'sendText').mockResolvedValue();
  render(<Composer phone={phone} primaryColor="red" />);
  for (const value of ['ok', 'no']) {
    fireEvent.change(screen.getByRole('textbox'), { target: { value } });
    tap();
    tap();
  }
  expect(send.mock.calls).toEqual([['ok'], ['no']]);
});
