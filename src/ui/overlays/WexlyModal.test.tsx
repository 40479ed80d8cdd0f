import { act, fireEvent, render, screen } from '@testing-library/react';
import { useAuthStore } from '#/stores/useAuthStore';
import { TestFrame } from '#/ui/TestFrame';
import { WexlyModal, type WexlyModalProps } from './WexlyModal';

const show = (props: Partial<WexlyModalProps>) =>
  render(<WexlyModal open content="Sure?" {...props} />, { wrapper: TestFrame });

const buttons = () => screen.queryAllByRole('button').map((it) => it.getAttribute('aria-label'));

test.each<[string, Partial<WexlyModalProps>, string[]]>([
  ['closed', { open: false }, []],
  ['the standard buttons', {}, ['Cancel', 'OK']],
  ['nothing in it to press: then what lies behind it', { footer: null }, ['Close']],
  ['a close button', { footer: null, hideCloseButton: false }, ['Close']],
])('%s', (_, props, expected) => {
  show(props);
  expect(buttons()).toEqual(expected);
});

test('what opens behind the login screen waits until that has gone', () => {
  const logIn = (loginModalOpen: boolean) => act(() => useAuthStore.setState({ loginModalOpen }));
  logIn(true);
  show({});
  expect(buttons()).toEqual([]);
  logIn(false);
  expect(buttons()).toEqual(['Cancel', 'OK']);
  logIn(true);
  // What has been typed into it must not go.
  expect(buttons()).toEqual(['Cancel', 'OK']);
  logIn(false);
});

test('while loading the confirm button still answers', () => {
  const onConfirm = jest.fn();
  show({ loading: true, onConfirm });
  fireEvent.click(screen.getByRole('button', { name: 'OK' }));
  expect(onConfirm).toHaveBeenCalledTimes(1);
});

test.each<[WexlyModalProps['mode'], number]>([
  ['modal', 0],
  ['portal', 1],
])(
  'in mode "%s" the back button calls onClose %d times; a tap beside the panel always does',
  (mode, times) => {
    const onClose = jest.fn();
    show({ mode, onClose });
    fireEvent.keyDown(document.body, { key: 'Escape' });
    fireEvent.keyUp(document.body, { key: 'Escape' });
    expect(onClose).toHaveBeenCalledTimes(times);
    fireEvent.click(screen.getByTestId('backdrop'));
    expect(onClose).toHaveBeenCalledTimes(times + 1);
  },
);
