import { restoreUser, type ServiceUser } from '../accounts/users';
import { chatsOf } from '../chat/chats';
import { DAY_MS, earlier } from '../clock';
import { giveGems, leaveWithGems, spendGems } from '../gems';
import { addSample } from '../samples';
import { bookCoins } from './coins';
import { withdraw } from './withdrawals';

const HOUR_MS = DAY_MS / 24;

function chatForDays(demo: ServiceUser): void {
  const partners = chatsOf(demo).flatMap(({ partner }) => ('name' in partner ? partner : []));
  for (let day = 8; day > 0; day -= 1) {
    const { id, name } = partners[day % partners.length]!;
    const about = { title: name, reference: id };
    const at = (hour: number, act: () => unknown) => earlier(day * DAY_MS - hour * HOUR_MS, act);
    at(0, () => giveGems(demo, 50, { kind: 'task', title: 'Daily check-in' }));
    at(0.2, () => spendGems(demo, 4, { kind: 'message', ...about }));
    at(0.3, () =>
      spendGems(demo, day % 3 ? 20 : 100, { kind: day % 3 ? 'image' : 'autoVideo', title: name }),
    );
  }
}

/** One withdrawal was paid, one rejected. The payout account is left to set up. */
function earnForWeeks(demo: ServiceUser): void {
  for (let day = 34; day > 0; day -= 1) {
    earlier(day * DAY_MS, () => bookCoins(demo, 'income', 12_000 + ((day * 7919) % 8000)));
  }
  earlier(12.5 * DAY_MS, () =>
    withdraw(demo, 60_000, { method: 'Bank', address: '0000 1111 2222 3333', isFailing: true }),
  );
  earlier(3.5 * DAY_MS, () =>
    withdraw(demo, 48_000, { method: 'PayPal', address: demo.record.email, isFailing: false }),
  );
}

addSample((demo) => {
  chatForDays(demo);
  earnForWeeks(demo);
  // With ids of their own, like the demo account's, so that their sessions and codes outlive a restart.
  leaveWithGems(restoreUser('1767225601000000000', 'lowgems@wexly.test'), 5);
  restoreUser('1767225602000000000', 'quests@wexly.test').record.gem_entry_exp_group_name =
    'treatment_b_separate_page';
  restoreUser('1767225603000000000', 'freechat@wexly.test').record.has_free_model_chat = true;
});
