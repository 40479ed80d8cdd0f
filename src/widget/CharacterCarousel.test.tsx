import { render, screen } from '@testing-library/react';
import { TestFrame } from '#/ui/TestFrame';
import { CharacterCarousel } from './CharacterCarousel';

test('the selected card stays in the middle when another one comes before it', () => {
  const row = (...ids: string[]) => (
    <CharacterCarousel cards={ids.map((id) => ({ id, name: id }))} selectedId="Ada" onSelect={jest.fn()} />
  );
  const { rerender } = render(row('Juno', 'Ada'), { wrapper: TestFrame });
  const place = screen.getByRole('radiogroup').scrollLeft;
  rerender(row('Juno', 'Kim', 'Ada'));
  expect(place).toBeGreaterThan(0);
  expect(screen.getByRole('radiogroup').scrollLeft).toBe(2 * place);
});
