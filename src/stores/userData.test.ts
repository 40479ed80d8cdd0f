import { clearWithUser } from './userData';
import { useUserStore } from './useUserStore';

test('what belongs to a user is emptied when the id goes or changes, not when it first comes', () => {
  const empty = jest.fn();
  clearWithUser(empty);
  const { setUser, setNickname } = useUserStore.getState();

  setUser({ user_id: '1' });
  setNickname('Ada');
  expect(empty).toHaveBeenCalledTimes(0);

  setUser({ user_id: '2' });
  expect(empty).toHaveBeenCalledTimes(1);
  setUser(null);
  expect(empty).toHaveBeenCalledTimes(2);
});
