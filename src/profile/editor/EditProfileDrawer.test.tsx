import { fireEvent, render, screen } from '@testing-library/react';
import { TestFrame } from '#/ui/TestFrame';
import { EditProfileDrawer } from './EditProfileDrawer';

jest.mock('#/account/useUserAction', () => ({
  useUserAction: () => ({ updateUserInfo: () => Promise.resolve() }),
}));

test('what was typed is gone with the editor, also when it opens again before it has slid out', () => {
  const editor = (open: boolean) => <EditProfileDrawer open={open} onClose={() => {}} />;
  const { rerender } = render(editor(true), { wrapper: TestFrame });
  const bio = () => screen.getByLabelText<HTMLTextAreaElement>('My Bio');
  fireEvent.change(bio(), { target: { value: 'Thrown away' } });
  expect(bio().value).toBe('Thrown away');
  rerender(editor(false));
  rerender(editor(true));
  expect(bio().value).toBe('');
});
