import { fireEvent, render, screen } from '@testing-library/react';
import { BackgroundPaperView } from './BackgroundPaperView';
import { resolveBackground } from './resolveBackground';

const view = (url: string) => (
  <BackgroundPaperView
    background={resolveBackground(url ? 'custom' : 'solid', { materialId: null, url }, null, '#000')}
  />
);
/** Here a fade takes no time. */
const layers = () =>
  screen
    .getAllByTestId(/^background-/)
    .map(
      (layer) =>
        `${layer.dataset.testid!.slice(11)} ${layer.querySelector('img')?.getAttribute('src') ?? 'colour'}`,
    );

test.each(['load', 'error'] as const)('a picture fades in only after its %s', (event) => {
  const { rerender } = render(view('/a'));
  rerender(view('/b'));
  expect(layers()).toEqual(['loading /b', 'shown /a']);
  fireEvent[event](screen.getByTestId('background-loading').querySelector('img')!);
  expect(layers()).toEqual(['shown /b']);
});

test('a picture that is no longer wanted is never shown, and a colour waits for nothing', () => {
  const { rerender } = render(view('/a'));
  rerender(view('/b'));
  rerender(view('/a'));
  expect(layers()).toEqual(['shown /a']);
  rerender(view('/b'));
  rerender(view(''));
  expect(layers()).toEqual(['shown colour']);
});
