import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { type LotteryReward, LotteryRewardCard } from '#/campaigns/LotteryRewardCard';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { logFailure } from '#/net/logFailure';
import { parseJson } from '#/net/parseJson';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { openReward } from '#/relationship/openReward';
import { type RewardKind, RELATIONSHIP_MESSAGE_TYPE as TYPE } from '#/relationship/rewardCodes';
import {
  type CardProps,
  DreamCard,
  ExclusiveMemoryCard,
  GemCard,
  HeartMomentVideoCard,
  InnerMonologueCard,
  LetterCard,
  MysteryCard,
  PastEventsCard,
} from './rewardCards';

interface RewardMessageContent extends LotteryReward {
  type?: string;
  reward_code?: string;
  instance_id?: string | number;
  is_from_surprise_box?: boolean;
}

const viewable: Partial<Record<string, { kind: RewardKind; Card: ComponentType<CardProps> }>> = {
  [TYPE.LETTER]: { kind: 'LETTER_WITH_IMAGE', Card: LetterCard },
  [TYPE.MEMORY_ALBUM]: { kind: 'MEMORY_ALBUM', Card: ExclusiveMemoryCard },
  [TYPE.MONOLOGUE]: { kind: 'MONOLOGUE_SLOT', Card: InnerMonologueCard },
  [TYPE.EVENT]: { kind: 'EVENT_SLOT', Card: PastEventsCard },
  [TYPE.DREAM]: { kind: 'DREAM_SLOT', Card: DreamCard },
  [TYPE.ROMANTIC_MOMENT]: { kind: 'ROMANTIC_MOMENT', Card: HeartMomentVideoCard },
};

function readContent(text: string): RewardMessageContent {
  try {
    return parseJson(text) ?? {};
  } catch (error) {
    logFailure('parse relationship message error', error);
    return {};
  }
}

/** A reward among the messages: its card, or the surprise box that it came in. */
export function RewardRow({ chatKey, id }: { chatKey: string; id: string }) {
  const messages = getMsgCache(chatKey);
  const row = useStore(messages, (state) => state.messages[id]);
  // A box is remembered by its id, or by its number if it came without one.
  const boxId = useStore(messages, ({ mysteryMessageIds }) =>
    mysteryMessageIds.find((box) => box === row?.id || box === String(row?.sequence)),
  );
  const imageUrl = useStore(getChatPreloadCache(chatKey), (state) => state.imageUrl) ?? '';
  if (!row) return null;

  const content = readContent(row.content);
  const { type = '', reward_code: rewardCode = '', instance_id, is_from_surprise_box } = content;
  const { kind, Card } = viewable[type] ?? {};
  const open = (isMystery: boolean) =>
    kind &&
    openReward({ characterId: chatKey, rewardCode, instanceId: instance_id?.toString(), isMystery }, kind);

  function handleBlindBoxOpen(box: string) {
    messages.getState().removeMysteryMessageId(box);
    if (type === TYPE.GEM_REFUND) AppEventEmitter.emit('RELATIONSHIP_COLLECT_GEM', { rewardCode });
    else open(true);
  }

  function card() {
    if (is_from_surprise_box && boxId) return <MysteryCard onPress={() => handleBlindBoxOpen(boxId)} />;
    if (type === 'lottery_reward') return <LotteryRewardCard data={content} />;
    if (type === TYPE.GEM_REFUND) return <GemCard num={rewardCode} />;
    return Card && <Card imageUrl={imageUrl} onPress={() => open(false)} />;
  }

  return <View style={styles.row}>{card()}</View>;
}

const styles = StyleSheet.create({ row: { alignItems: 'flex-start', marginTop: 12, paddingHorizontal: 10 } });
