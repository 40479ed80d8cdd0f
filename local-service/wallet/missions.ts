import { perUser, type ServiceUser } from '../accounts/users';
import { chatsOf } from '../chat/chats';
import { type Endpoints, forUser, invalid } from '../endpoint';
import { giveGems } from '../gems';
import { hasRoleCardWithPicture, profileCardsOf } from '../roleCards/roleCards';
import { coinsExchangedBy } from './coins';
import { type Deed, hasDone } from './deeds';

/** Something that pays gems once. */
interface Mission {
  title: string;
  gems: number;
  isDone: (user: ServiceUser) => boolean;
}

const forDeed = (title: string, gems: number, deed: Deed): Mission => ({
  title,
  gems,
  isDone: (user) => hasDone(user, deed),
});

/** The service can't see these being done, and takes the app's word. */
const onTrust = (title: string, gems: number): Mission => ({ title, gems, isDone: () => true });

const character = forDeed('Create a Private Character', 50, 'character');
const roleCard: Mission = {
  title: 'Create a Role Card',
  gems: 50,
  isDone: (user) => profileCardsOf(user).length > 0,
};
const video = forDeed('Create an Interactive Video', 120, 'roleCardVideo');
const comment = forDeed('Write a Comment', 10, 'comment');
const exchange: Mission = {
  title: 'Exchange 100 Coins',
  gems: 20,
  isDone: (user) => coinsExchangedBy(user) >= 100,
};

const channels = new Map([
  [1, onTrust('Discord', 20)],
  [2, onTrust('Instagram', 10)],
  [3, onTrust('Twitter', 10)],
  [4, onTrust('Tiktok', 10)],
  [5, onTrust('Youtube', 10)],
  [6, onTrust('Download APP', 30)],
  [7, onTrust('Facebook', 10)],
  [17, comment],
  [18, onTrust('Add a Widget', 10)],
]);

const paidTo = perUser(() => new Set<Mission>());

function pay(user: ServiceUser, mission: Mission | undefined): void {
  if (!mission) throw invalid('There is no such task');
  if (paidTo(user).has(mission)) throw invalid('You have claimed this reward already');
  if (!mission.isDone(user)) throw invalid('This task is not done yet');
  paidTo(user).add(mission);
  giveGems(user, mission.gems, { kind: 'task', title: mission.title });
}

const claim = (mission: Mission) => forUser(({ user }) => pay(user, mission));
const hasClaimed = (mission: Mission) => forUser(({ user }) => ({ has_claimed: paidTo(user).has(mission) }));
const hasCreated = (mission: Mission) => forUser(({ user }) => ({ has_created: mission.isDone(user) }));

export const missionEndpoints: Endpoints = {
  '/activity/collect_gem': forUser(({ user, body }) => pay(user, channels.get(body.channel))),
  '/activity/collect_gem/record': forUser(({ user, body }) => {
    const mission = channels.get(body.channel);
    return { has_collected: !!mission && paidTo(user).has(mission) };
  }),
  '/activity/collect_gem/list': forUser(({ user }) =>
    Object.fromEntries(
      [...channels].map(([channel, mission]) => [channel, { has_collected: paidTo(user).has(mission) }]),
    ),
  ),

  '/character/create/has_created': hasCreated(character),
  '/character/create/bonus/has_claimed': hasClaimed(character),
  '/character/create/bonus': claim(character),

  '/user/profile_card/create/has_created': hasCreated(roleCard),
  '/user/profile_card/create/bonus/has_claimed': hasClaimed(roleCard),
  '/user/profile_card/create/bonus': claim(roleCard),

  '/activity/role_card_video/info': forUser(({ user }) => ({
    is_activity_reach_range: true,
    has_role_card_with_pic: hasRoleCardWithPicture(user),
    latest_cid: chatsOf(user).findLast((chat) => chat.isListed && !chat.isStory)?.id ?? '0',
    has_generated_video: video.isDone(user),
    has_claimed: paidTo(user).has(video),
  })),
  '/user/role_card_video/generate/bonus': claim(video),

  '/wallet/coin/exchange/total': forUser(({ user }) => ({ coin_exchange_total: coinsExchangedBy(user) })),
  '/user/coin/exchange/total/bonus/has_claimed': hasClaimed(exchange),
  '/user/coin/exchange/total/bonus': claim(exchange),

  '/comment/task': forUser(({ user }) => ({ status: comment.isDone(user) ? 2 : 1 })),
  '/comment/bonus/has_claimed': hasClaimed(comment),
};
