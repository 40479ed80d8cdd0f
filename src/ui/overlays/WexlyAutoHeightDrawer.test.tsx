import { fireEvent, render, screen } from '@testing-library/react';
import { TestFrame } from '#/ui/TestFrame';
import { WexlyAutoHeightDrawer } from './WexlyAutoHeightDrawer';

test('only the close button tells its own callbacks, before the drawer asks to be closed', () => {
  const calls: string[] = [];
  const note = (name: string) => () => calls.push(name);
  render(
    <WexlyAutoHeightDrawer
      open
      onBeforeClose={note('before')}
      onCloseButtonPress={note('button')}
      onClose={note('close')}
    />,
    { wrapper: TestFrame },
  );
  fireEvent.click(screen.getByTestId('backdrop'));
  expect(calls.splice(0)).toEqual(['close']);
  fireEvent.click(screen.getByRole('button', { name: 'Close' }));
  expect(calls).toEqual(['before', 'button', 'close']);
});
