/*
 * Runs the functions of `sendOnce` against small services in memory whose answers can be lost,
 * refused or delayed. Each service applies a call's effect separately from its answer, so a test
 * can compare what has really happened with what the caller was told. The number of calls shows
 * whether something was sent twice. Lost answers are remembered by name across calls, and the
 * tests reuse names, so each one starts with a change of user.
 */
import { AxiosError, type AxiosResponse } from 'axios';
import { useUserStore } from '#/stores/useUserStore';
import { ApiResponseError } from './apiResponse';
import { requireData } from './requireData';
import { addOnce, DoubtError, deleteOnce, sendOnce, turnOnce } from './sendOnce';

/**
 * It has no response, so it counts as unanswered and leads to a search; `refusal` is an answer and
 * ends the matter.
 */
const lost = new AxiosError('Network Error');
const refusal = new ApiResponseError('No', { data: { code: 3 } } as AxiosResponse);

/** A service that keeps cards; each call may lose its answer or be refused, and the list may be silent or come without data. */
function createService() {
  // One card is there from the start, so a new one has to be told from an old one, and the first
  // addition gets id 2.
  const cards: { id: number; text: string }[] = [{ id: 1, text: 'old' }];
  const mishaps: (Error | undefined)[] = [];
  const service = {
    cards,
    mishaps,
    isSilent: false,
    hasNoData: false,
    calls: 0,
    async list() {
      if (service.isSilent) throw lost;
      return requireData(service.hasNoData ? null : [...cards], 'No cards');
    },
    async make(text: string, arrives = true) {
      service.calls += 1;
      const card = { id: cards.length + 1, text };
      const mishap = mishaps.shift();
      // A refusal stores nothing, while a lost answer leaves the card stored, unless `arrives` is
      // false.
      if (mishap !== refusal && arrives) cards.push(card);
      if (mishap) throw mishap;
      return card;
    },
  };
  const add = (text: string, arrives = true) =>
    addOnce({
      name: 'card',
      call: () => service.make(text, arrives),
      list: service.list,
      idOf: ({ id }) => id,
      async update(card) {
        // `list` copies the array but not the cards, so this changes the card that the service
        // keeps.
        card.text = text;
        return card;
      },
    });
  return { service, add };
}

beforeEach(() => {
  // Going through null makes it a change of user even if the last test ended with user 1.
  useUserStore.setState({ userId: null });
  useUserStore.setState({ userId: '1' });
});

test('a lost answer is told by the list', async () => {
  const { service, add } = createService();
  service.mishaps.push(lost);
  expect(await add('new')).toEqual({ id: 2, text: 'new' });
});

test('a refused addition is simply sent again, and nothing is sent without the list', async () => {
  const { service, add } = createService();
  service.mishaps.push(refusal);
  await expect(add('new')).rejects.toBe(refusal);
  service.isSilent = true;
  await expect(add('new')).rejects.toBe(lost);
  // The second try failed at its first look at the list, before the call.
  expect(service.calls).toBe(1);
});

test.each(['the list is silent', 'the list has no data', 'the call comes late'])(
  'the next try finds the last one: %s',
  async (why) => {
    const { service, add } = createService();
    const isLate = why === 'the call comes late';
    service.mishaps.push(lost);
    const attempt = add('new', !isLate);
    // The list is read once before the call.
    await Promise.resolve();
    // Set before that first read, the silence would stop the addition before anything was sent,
    // and there would be no doubt to test.
    service.isSilent = why === 'the list is silent';
    service.hasNoData = why === 'the list has no data';
    await expect(attempt).rejects.toThrow(DoubtError);
    // Left out for the late call: there the list answers without the card, so another try would
    // send a second one.
    if (!isLate) await expect(add('new')).rejects.toThrow(DoubtError);
    Object.assign(service, { isSilent: false, hasNoData: false });
    if (isLate) service.cards.push({ id: 2, text: 'new' });

    // The search finds card 2 as the one that wasn't known before, and `update` gives it the newer
    // text without a call.
    expect(await add('newer')).toEqual({ id: 2, text: 'newer' });
    expect(service.calls).toBe(1);
    // The doubt was settled by the line before, so this is a new wish and makes card 3.
    await add('another');
    expect(service.cards).toHaveLength(3);
  },
);

test('a list that has never had data is empty', async () => {
  const { service, add } = createService();
  service.hasNoData = true;
  service.mishaps.push(lost);
  // Neither read had data, so the missing list counts as empty and the next try may send again.
  await expect(add('first', false)).rejects.toThrow(DoubtError);
  expect((await add('first')).text).toBe('first');
});

test('who presses again while the call hangs gets the same addition', async () => {
  const { service, add } = createService();
  const both = await Promise.all([add('new'), add('newer')]);
  expect(both.map(({ id }) => id)).toEqual([2, 2]);
  expect(service.calls).toBe(1);
});

test('nothing goes out, and nothing is found, for the next user', async () => {
  const { service, add } = createService();
  const attempt = add('mine');
  // The attempt has already noted user 1 and is waiting for the list, so `send` meets another user
  // and stops before the call.
  useUserStore.setState({ userId: '2' });
  await expect(attempt).rejects.toThrow('has gone');
  expect(service.calls).toBe(0);
  expect((await add('theirs')).text).toBe('theirs');
});

test('nobody waits for a call that hangs since the user before', async () => {
  const claim = (call: () => Promise<string>) => sendOnce('claim', call, async () => false);
  // Waits until the first call has really begun; its promise never settles, so a second claim
  // queued behind it would hang too.
  await new Promise<void>((begin) => {
    void claim(() => {
      begin();
      return new Promise(() => {});
    });
  });
  useUserStore.setState({ userId: '2' });
  expect(await claim(async () => 'claimed')).toBe('claimed');
});

test('who claims again while the first claim is under way is refused nothing that it has brought', async () => {
  let isClaimed = false;
  const mishaps = [refusal];
  const claim = () =>
    sendOnce(
      'claim',
      async () => {
        const mishap = mishaps.shift();
        if (mishap || isClaimed) throw refusal;
        isClaimed = true;
      },
      async () => isClaimed,
    );
  const outcomes = await Promise.allSettled([claim(), claim(), claim()]);
  // The first claim is refused, so the second makes its own call and succeeds. The third sees that
  // success, asks `isDone` and makes no call, which would have been refused.
  expect(outcomes.map(({ status }) => status)).toEqual(['rejected', 'fulfilled', 'fulfilled']);
});

test('a switch that the service turns round stands as it was last wanted', async () => {
  let isOn = true;
  let isSilent = false;
  const mishaps: Error[] = [];
  const turn = (wanted: boolean) =>
    turnOnce(
      'switch',
      async () => {
        // The switch turns before the answer is lost, so only `isDone` can tell that it worked.
        isOn = !isOn;
        const mishap = mishaps.shift();
        if (mishap) throw mishap;
      },
      async () => {
        if (isSilent) throw lost;
        return isOn === wanted;
      },
    );
  // The screen showed it as off.
  await turn(true);
  expect(isOn).toBe(true);

  mishaps.push(lost);
  await turn(false);
  isSilent = true;
  await expect(turn(true)).rejects.toThrow(DoubtError);
  isSilent = false;
  // From off, the three run in turn to on, off and on; run together, they could all decide from
  // the same old state.
  await Promise.all([turn(true), turn(false), turn(true)]);
  expect(isOn).toBe(true);
});

test('what the service refuses to delete is there, unless an answer was lost before', async () => {
  const gone = new ApiResponseError('No such card', { data: { code: 2 } } as AxiosResponse);
  const remove = jest.fn();
  const attempt = () => deleteOnce('card', remove);
  remove.mockRejectedValueOnce(gone);
  await expect(attempt()).rejects.toBe(gone);
  remove.mockRejectedValueOnce(lost).mockRejectedValueOnce(gone);
  await attempt();
  remove.mockRejectedValueOnce(lost).mockRejectedValueOnce(lost);
  await expect(attempt()).rejects.toThrow(DoubtError);
  remove.mockRejectedValueOnce(gone);
  await attempt();
  // One for the plain refusal, two for the lost answer and its check, two for both lost, and one
  // for the last try, whose refusal settles the doubt.
  expect(remove).toHaveBeenCalledTimes(6);
});
