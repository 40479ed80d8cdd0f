import { act, renderHook } from '@testing-library/react';
import { getCreateStore } from '#/create/stores/useCreateStore';
import type { RoleCardInfo } from '#/net/types';
import { formOfCard, isComplete } from './roleCardForm';
import { useRoleCardForm } from './useRoleCardForm';

test.each([
  ['', false],
  ['17', false],
  ['18', true],
  ['127', true],
  ['128', false],
  ['20.5', false],
  ['2e1', false],
])('with the age "%s" the form is complete: %s', (age, complete) => {
  expect(isComplete({ ...formOfCard({ nickname: 'Wren', gender: 'female' }), age })).toBe(complete);
});

test('what was typed or chosen stands over whatever is read', () => {
  const { result, rerender } = renderHook((stored?: RoleCardInfo) => useRoleCardForm(stored, false));
  act(() => result.current.change({ nickname: 'Typed' }));
  rerender({ nickname: 'Stored', label: 'Rival', role_pic: 'old' } as RoleCardInfo);
  expect(result.current.form).toMatchObject({ nickname: 'Typed', label: 'Rival', role_pic: 'old' });

  act(() => getCreateStore(false, 'role_card').setState({ avatarImage: 'address', avatarImageKey: 'key' }));
  expect(result.current.typed).toEqual({ nickname: 'Typed', role_pic: 'key', role_pic_url: 'address' });
  act(() => result.current.removePicture());
  expect(result.current.form).toMatchObject({ role_pic: '', role_pic_url: '' });
});
