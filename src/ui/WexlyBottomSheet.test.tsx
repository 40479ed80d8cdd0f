import { act, fireEvent, render, screen } from '@testing-library/react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { WexlyBottomSheet } from './WexlyBottomSheet';

const metrics = {
  frame: { x: 0, y: 0, width: 375, height: 812 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));

test('a dismissed sheet slides out first; a confirmed one leaves closing to its owner', () => {
  const onOk = jest.fn();
  const onClose = jest.fn();
  const sheet = (props: { open: boolean; loading?: boolean }) => (
    <SafeAreaProvider initialMetrics={metrics}>
      <WexlyBottomSheet onOk={onOk} onClose={onClose} {...props} />
    </SafeAreaProvider>
  );
  const { rerender } = render(sheet({ open: true }));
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
