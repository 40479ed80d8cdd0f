import { act, fireEvent, render, renderHook, screen, waitFor } from '@testing-library/react';
import { authPost } from '#/net/authClient';
import type { RoleCardInfo } from '#/net/types';
import { useUserStore } from '#/stores/useUserStore';
import { TestFrame } from '#/ui/TestFrame';
import { useToastStore } from '#/ui/toasts/showToast';
import { formOfCard } from './editor/roleCardForm';
import { saveRoleCard } from './editor/saveRoleCard';
import { RoleCard } from './RoleCard';
import { useProfileCard } from './useChatRoleCard';
import { useRoleCard } from './useRoleCard';

jest.mock('#/net/authClient');
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({}),
}));

let cards: Partial<RoleCardInfo>[];
let users = 0;

function serve(count: number) {
  cards = Array.from({ length: count }, (_, id) => ({ profile_card_id: `${id}`, make_default: id === 0 }));
  users += 1;
  useUserStore.setState({ userId: String(users) });
  jest
    .mocked(authPost)
    .mockReset()
    .mockImplementation(async (path, body) => {
      if (path !== '/user/profile_card/list') throw new Error('Refused');
      const { page, size } = body as { page: number; size: number };
      return { list: cards.slice(page * size, (page + 1) * size), total: count } as never;
    });
}

const Tiles = () =>
  useRoleCard().roleCardList.map((card) => <RoleCard key={card.profile_card_id} character={card} />);

test('the list pages to its total, and has one default over all pages', async () => {
  serve(25);
  const { result } = renderHook(useRoleCard);
  await waitFor(() => expect(result.current.roleCardDataNum).toBe(10));
  const ends: boolean[] = [];
  for (let turn = 0; turn < 3; turn += 1) ends.push(await act(result.current.loadMoreRoleCard));
  expect(ends).toEqual([false, false, true]);
  expect(authPost).toHaveBeenCalledTimes(3);

  const defaults = () => result.current.roleCardList.filter((card) => card.make_default);
  await act(async () => result.current.mututeDefaultRoleCard('24'));
  expect(defaults()).toMatchObject([{ profile_card_id: '24' }]);
  await act(async () => result.current.mututeDefaultRoleCard('24'));
  expect(defaults()).toEqual([]);
});

test('a default that the service refuses is taken back', async () => {
  serve(1);
  cards[0] = { ...cards[0], gender: 'other', age: 0, label: 'Rival' };
  render(<Tiles />, { wrapper: TestFrame });
  await screen.findByText('Other | Rival');
  fireEvent.click(screen.getByLabelText('More options'));
  fireEvent.click(await screen.findByText('Clear Default'));
  await waitFor(() => expect(useToastStore.getState().toast?.text2).toBe('Please try again later'));
  expect(screen.getByText('Default')).toBeTruthy();
});

test('a saved card keeps what has been chosen or changed elsewhere since it was read', async () => {
  const card = { profile_card_id: '1', nickname: 'Wren', make_default: false } as RoleCardInfo;
  jest.mocked(authPost).mockResolvedValue(card as never);
  const editor = renderHook(() => useProfileCard('1'));
  await waitFor(() => expect(editor.result.current.data).toBeTruthy());
  jest.mocked(authPost).mockResolvedValue({ ...card, label: 'Rival', make_default: true } as never);
  const typed = { age: '30' };
  await act(() =>
    saveRoleCard({ profile_card_id: '1' }, { form: { ...formOfCard(card), ...typed }, typed }, false),
  );
  expect(authPost).toHaveBeenCalledWith(
    '/user/profile_card/set',
    expect.objectContaining({ age: 30, label: 'Rival', make_default: true }),
  );
});

test('of two quick choices of a default the last one stands', async () => {
  serve(2);
  const answers: (() => void)[] = [];
  const sent: unknown[] = [];
  const list = jest.mocked(authPost).getMockImplementation()!;
  jest.mocked(authPost).mockImplementation((path, body, options) => {
    if (path !== '/user/profile_card/set_default') return list(path, body, options);
    sent.push((body as RoleCardInfo).profile_card_id);
    return new Promise((resolve) => answers.push(() => resolve(null)));
  });
  cards = cards.map((card) => ({ ...card, make_default: false }));
  render(<Tiles />, { wrapper: TestFrame });
  for (const tile of [0, 1]) {
    fireEvent.click((await screen.findAllByLabelText('More options'))[tile]!);
    fireEvent.click((await screen.findAllByText('Default')).at(-1)!);
  }
  expect(sent).toEqual(['0']);
  answers[0]!();
  await waitFor(() => expect(sent).toEqual(['0', '1']));
});
