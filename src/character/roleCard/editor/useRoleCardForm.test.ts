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

test('the first read replaces what was typed, a later one only an untouched form', () => {
  const { result, rerender } = renderHook((stored?: RoleCardInfo) => useRoleCardForm(stored, false));
  const read = (nickname: string) => rerender({ nickname } as RoleCardInfo);
  act(() => result.current.change({ nickname: 'Early' }));
  read('First');
  read('Second');
  expect(result.current.form.nickname).toBe('Second');

  act(() => getCreateStore(false, 'role_card').setState({ avatarImage: 'address', avatarImageKey: 'key' }));
  read('Third');
  expect(result.current.form).toMatchObject({ nickname: 'Second', role_pic: 'key', role_pic_url: 'address' });
});
