import { act, render, screen } from '@testing-library/react';
import { showToast } from './showToast';
import { ToastHost } from './ToastHost';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

test('a toast goes by itself, counting from the last request', () => {
  render(<ToastHost />);
  act(() => showToast({ type: 'error', text1: 'Error', text2: 'No gems left' }));
  expect(screen.getByText(/Error\sNo gems left/)).toBeTruthy();
  pass(1500);
  act(() => showToast({ type: 'successCompact', text1: '', text2: 'Saved' }));
  expect(screen.queryByText(/No gems left/)).toBeNull();
  pass(1900);
  expect(screen.queryByText('Saved')).not.toBeNull();
  pass(600);
  expect(screen.queryByText('Saved')).toBeNull();
});

test.each(['before', 'after'])(
  'a window shows the toasts that come while it is open; the app starts %s it',
  (when) => {
    const app = <ToastHost below />;
    const early = when === 'before' && render(app);
    const dialog = render(<ToastHost />);
    const root = early || render(app);
    act(() => showToast({ type: 'info', text2: 'Hello', visibilityTime: 3000 }));
    expect(dialog.container.textContent).toBe('Hello');
    expect(root.container.textContent).toBe('');
    dialog.unmount();
    expect(root.container.textContent).toBe('Hello');
  },
);
