/*
 * Renders marked text to the DOM and compares the whole text, then each emphasized part, with what
 * is expected; marks that stand between spaces or inside a word must stay as they are.
 */
import { render } from '@testing-library/react';
import { EmphasizedText } from './EmphasizedText';

/** The parts that are drawn in a style of their own, innermost last. */
function parts(text: string): [whole: string | null, ...emphasized: (string | null)[]] {
  const { container } = render(<EmphasizedText>{text}</EmphasizedText>);
  // Spans come in document order, so an outer part precedes the one inside it.
  return [container.textContent, ...[...container.querySelectorAll('span')].map((part) => part.textContent)];
}

test.each([
  ['Left today: **1/3**', 'Left today: 1/3', '1/3'],
  [
    '~~old~~ and *new*, **really *very* new**',
    'old and new, really very new',
    'old',
    'new',
    'really very new',
    'very',
  ],
  ['2 * 3 * 4, snake_case_name, 5 ** 6', '2 * 3 * 4, snake_case_name, 5 ** 6'],
])('%s', (text, ...expected) => {
  expect(parts(text)).toEqual(expected);
});
