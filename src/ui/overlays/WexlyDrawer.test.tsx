import { NavigationContext } from '@react-navigation/native';
import { fireEvent, render, screen } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { TestFrame } from '#/ui/TestFrame';
import { WexlyDrawer, type WexlyDrawerProps } from './WexlyDrawer';

type Navigation = ComponentProps<typeof NavigationContext>['value'];

function show(props: Partial<WexlyDrawerProps>, focused = true) {
  const onClose = jest.fn();
  const navigation = { isFocused: () => focused, addListener: () => () => {} } as unknown as Navigation;
  render(
    <NavigationContext value={navigation}>
      <WexlyDrawer open onClose={onClose} title="Tags" {...props} />
    </NavigationContext>,
    { wrapper: TestFrame },
  );
  return onClose;
}

const ways = {
  button: () => {
    const button = screen.queryByRole('button', { name: 'Close' });
    if (button) fireEvent.click(button);
  },
  back: () => {
    fireEvent.keyDown(document.body, { key: 'Escape' });
    fireEvent.keyUp(document.body, { key: 'Escape' });
  },
  backdrop: () => fireEvent.click(screen.getByTestId('backdrop')),
};

test.each<[string, Partial<WexlyDrawerProps>, boolean, (keyof typeof ways)[]]>([
  ['a plain drawer', {}, true, ['button', 'back', 'backdrop']],
  ['disableClose', { disableClose: true }, true, ['back']],
  ['onBeforeClose that refuses', { onBeforeClose: () => false }, true, ['backdrop']],
  ['no onClose', { onClose: undefined }, true, []],
  ['another screen in front', {}, false, ['button', 'backdrop']],
])('%s: what closes it', (_, props, focused, expected) => {
  const onClose = show(props, focused);
  const closing = Object.entries(ways).filter(([, tryToClose]) => {
    onClose.mockClear();
    tryToClose();
    return onClose.mock.calls.length > 0;
  });
  expect(closing.map(([way]) => way)).toEqual(expected);
});

test('a closed drawer draws nothing', () => {
  show({ open: false });
  expect(screen.queryByText('Tags')).toBeNull();
});

test.each([
  ['over the whole screen', true, '40px'],
  ['at its lower edge', false, '0px'],
])('a drawer %s keeps the system bars free that it reaches', (_, fullScreen, top) => {
  render(
    <SafeAreaInsetsContext value={{ top: 40, right: 0, bottom: 34, left: 0 }}>
      <WexlyDrawer open title="Tags" fullScreen={fullScreen} safeAreaBottom />
    </SafeAreaInsetsContext>,
    { wrapper: TestFrame },
  );
  const panel = screen.getByRole('heading').closest<HTMLElement>('[style*="padding-bottom"]');
  expect([panel?.style.paddingTop, panel?.style.paddingBottom]).toEqual([top, '34px']);
});
