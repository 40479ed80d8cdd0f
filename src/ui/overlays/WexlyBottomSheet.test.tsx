import { act, fireEvent, render, screen } from '@testing-library/react';
import { TestFrame } from '#/ui/TestFrame';
import { WexlyBottomSheet } from './WexlyBottomSheet';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));

test('a dismissed sheet slides out first; a confirmed one leaves closing to its owner', () => {
  const onOk = jest.fn();
  const onClose = jest.fn();
  const sheet = (props: { open: boolean; loading?: boolean }) => (
    <WexlyBottomSheet onOk={onOk} onClose={onClose} {...props} />
  );
  const { rerender } = render(sheet({ open: true }), { wrapper: TestFrame });
  press('Confirm');
  rerender(sheet({ open: true, loading: true }));
  press('Confirm');
  expect(onOk).toHaveBeenCalledTimes(1);

  press('Cancel');
  expect(onClose).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(300));
  expect(onClose).toHaveBeenCalledTimes(1);

  // The owner was faster: the next opening must not be closed by the last dismissal.
  press('Cancel');
  rerender(sheet({ open: false }));
  rerender(sheet({ open: true }));
  act(() => jest.advanceTimersByTime(1000));
  expect(onClose).toHaveBeenCalledTimes(1);
});
