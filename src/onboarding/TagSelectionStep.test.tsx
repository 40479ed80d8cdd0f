import { render, screen } from '@testing-library/react';
import { TestFrame } from '#/ui/TestFrame';
import { TagSelectionStep } from './TagSelectionStep';

test('nothing covers the name of a tag while its picture loads', () => {
  const tags = [
    { tag_id: '1', tag_name: 'Fantasy', character_count: 3, image_url: 'https://img.test/1.webp' },
  ];
  render(<TagSelectionStep tags={tags} onSelectTag={() => {}} />, { wrapper: TestFrame });
  expect(screen.getByRole('button', { name: 'Fantasy' }).lastElementChild?.textContent).toBe('Fantasy');
});
