import type { RewardCardAssets, RewardCardLabels } from '#/chat/richtext/protocol';
import type { RichtextMessage } from '#/chatdata/richtextTypes';
import { useTranslation } from '#/i18n/useTranslation';
import { art } from '#/relationship/art';
import { cardGrounds } from '#/relationship/cards/cardGrounds';
import { relationshipAccent } from '#/relationship/levelLook';
import { RELATIONSHIP_MESSAGE_TYPE as TYPE } from '#/relationship/rewardCodes';
import { useDomPictures } from './useDomPictures';

const icons = { dream: art.dream, monologue: art.monologue, pastEvent: art.pastEvent, episode: art.episode };

const drawing = (box: string, shapes: string) =>
  `data:image/svg+xml,${encodeURIComponent(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${box}">${shapes}</svg>`)}`;

const arrowUri = drawing(
  '16 16',
  `<path d="m6 4 4 4-4 4" fill="none" stroke="${relationshipAccent}" stroke-width="1.4"/>`,
);
const gemUri = drawing(
  '24 24',
  '<path d="M7 4h10l4 5.5-9 11-9-11Z" fill="#D7635C"/><path d="m12 4 3.8 5.5-3.8 11-3.8-11Z" fill="#F4A294"/>',
);

function card(
  [from, to]: [string, string],
  width: number,
  height: number,
  contentPaddingLeft: number,
  iconUri?: string,
): RewardCardAssets {
  const ground = `<linearGradient id="g" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient><rect width="100%" height="100%" fill="url(#g)"/>`;
  return {
    bgUri: drawing(`${width} ${height}`, ground),
    iconUri,
    arrowUri,
    width,
    height,
    contentPaddingLeft,
  };
}

const assetsOf = (icon: Record<keyof typeof icons, string>) => ({
  [TYPE.DREAM]: card(cardGrounds.dream, 327, 80, 72, icon.dream),
  [TYPE.MONOLOGUE]: card(cardGrounds.monologue, 277, 80, 75, icon.monologue),
  [TYPE.EVENT]: card(cardGrounds.pastEvent, 293, 80, 68, icon.pastEvent),
  [TYPE.ROMANTIC_MOMENT]: card(cardGrounds.episode, 309, 82, 82, icon.episode),
  [TYPE.MEMORY_ALBUM]: card(cardGrounds.album, 309, 98, 88),
  [TYPE.LETTER]: card(cardGrounds.letter, 280, 99, 74),
  [TYPE.GEM_REFUND]: card(cardGrounds.gems, 284, 60, 56, gemUri),
});

/** What the page needs to draw the cards of rewards. */
export function useRewardCards(chatList: RichtextMessage[]) {
  const pictures = useDomPictures(icons);
  // They travel with every snapshot, so only where they are shown.
  const hasCards = chatList.some(({ content_type }) => content_type === 'relationship_reward');
  const { t } = useTranslation();
  const rewardCardLabels: RewardCardLabels = {
    typeLabels: {
      [TYPE.LETTER]: t('They wrote something to you'),
      [TYPE.MONOLOGUE]: t('Peek at their inner thoughts'),
      [TYPE.EVENT]: t('A past event has been revealed'),
      [TYPE.ROMANTIC_MOMENT]: t('You unlocked a special episode together!'),
      [TYPE.MEMORY_ALBUM]: t('A shared memory is now yours'),
      [TYPE.DREAM]: t('You caught a glimpse of their dream'),
      [TYPE.GEM_REFUND]: t('Received gem reward'),
      lottery_reward: t('Lucky draw reward'),
    },
    viewNow: t('View now'),
    fallbackLabel: t('Received a reward'),
    gemTextTemplate: t('You received {{expr}} Gems', { expr: '__GEM_NUM__' }),
  };
  return { rewardCardLabels, rewardCardAssets: pictures && hasCards ? assetsOf(pictures) : undefined };
}
