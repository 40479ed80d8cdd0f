import { render, screen } from '@testing-library/react';
import { ConnectedTooltip, placeTooltip } from './ConnectedTooltip';

const around = (x: number, y: number) => ({ x: x - 20, y: y - 10, width: 40, height: 20 });
const bubble = { width: 270, height: 60 };
const window = { width: 375, height: 812 };

test.each([
  ['top-right', around(100, 300), { left: 85, top: 155, lineX: 100, lineStartY: 300, lineEndY: 200 }],
  ['top-left', around(300, 300), { left: 45, top: 155, lineX: 300, lineStartY: 300, lineEndY: 200 }],
  ['bottom-right', around(100, 300), { left: 85, top: 385, lineX: 100, lineStartY: 300, lineEndY: 400 }],
  ['left', around(300, 300), { left: 45, top: 385, lineX: 300, lineStartY: 300, lineEndY: 400 }],
  // Near the window's edge the bubble moves and the line stays.
  ['bottom-left', around(20, 300), { left: 10, top: 385, lineX: 20, lineStartY: 300, lineEndY: 400 }],
])('a hint at the %s', (position, anchor, placement) => {
  expect(placeTooltip(anchor, bubble, window, position)).toEqual(placement);
});

test('a control that cannot be measured leaves the screen free', () => {
  render(
    <ConnectedTooltip visible content={{ text: 'Look' }}>
      {null}
    </ConnectedTooltip>,
  );
  expect(screen.getByText('Look')).toBeTruthy();
  expect(screen.queryByRole('dialog')).toBeNull();
});
