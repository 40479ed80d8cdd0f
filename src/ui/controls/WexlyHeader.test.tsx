import { fireEvent, render, screen } from '@testing-library/react';
import { WexlyHeader } from './WexlyHeader';
import { WexlyHeaderButton } from './WexlyHeaderButton';

test('a header stands outside a navigator too, with white texts only', () => {
  const back = jest.fn();
  const save = jest.fn();
  render(
    <WexlyHeader
      title="Notes"
      onLeftPress={back}
      rightText="Save"
      rightPress={save}
      rightTextStyles={{ color: 'red', fontSize: 20 }}
    />,
  );
  fireEvent.click(screen.getByLabelText('Back'));
  fireEvent.click(screen.getByText('Save'));
  expect([back, save].map((action) => action.mock.calls.length)).toEqual([1, 1]);
  const { color, fontSize } = getComputedStyle(screen.getByText('Save'));
  expect([color, fontSize]).toEqual(['rgb(255, 255, 255)', '20px']);
});

test.each<[(string | false)[], number]>([
  [[], 0],
  [['a'], 0],
  [['a', false, 'b', 'c'], 2],
])('a capsule of %j has %i dividers', (icons, dividers) => {
  const { container } = render(
    <WexlyHeaderButton shadow={false}>
      {icons.map((icon) => icon && <i key={icon}>{icon}</i>)}
    </WexlyHeaderButton>,
  );
  expect(container.querySelectorAll('div > div > div')).toHaveLength(dividers);
});
