/** What features tell each other, with the payload that goes with it. */
export interface AppEvents {
  /** There may be a way to the service again. */
  ASK_FOR_WHAT_FAILED: undefined;
  CHATTED_LIST_REFRESH: undefined;
  LIKE_UPDATED: undefined;
  FAVORITE_UPDATED: undefined;
  CHAT_USER_SEND_MESSAGE: { characterId: string };
  RELATIONSHIP_LEVEL_UPDATED: { characterId: string };
  RELATIONSHIP_STATS_REFRESH: { characterId: string };
  RELATIONSHIP_REWARD_UNLOCKED: { characterId: string; newLevel: number };
  RELATIONSHIP_COLLECT_GEM: { rewardCode: string };
  /** A claim is sent with the first of these two, and its overlay shown with the second. */
  claimRewardData: {
    rewardText?: string;
    claimData: { character_id: string; need_sub_level: number; reward_code: string };
  };
  claimReward: undefined;
  MAY_BALL_FLOWER_REWARD_RECEIVED: { characterId: string };
  LUCKY_EGG_REWARD_RECEIVED: undefined;
  SHOW_EASTER_LUCKY_EGG_GUIDE: undefined;
  /** The text goes into the input of this chat's bar. */
  setInputMessage: { characterId: string; text: string };
  /** The conversation with this HTML character was cleared on the service. */
  resetRichtextHistory: string;
  /** The scene that was made ready behind a chat has its first content. */
  INTERACTIVE_PRELOAD_READY: { characterId: string };
  VOICE_CALL_MODAL_OPEN: boolean;
  VOICE_CALL_END_RESULT: { characterId: string; isFirstCallToday: boolean; callId?: string };
}

type Listener<Name extends keyof AppEvents> = (payload: AppEvents[Name]) => void;

const listeners: { [Name in keyof AppEvents]?: Set<Listener<Name>> } = {};

export const AppEventEmitter = {
  /** Gives the function that removes the listener. */
  addListener<Name extends keyof AppEvents>(name: Name, listener: Listener<Name>): () => void {
    listeners[name] ??= new Set<never>() as never;
    const named = listeners[name] as Set<Listener<Name>>;
    named.add(listener);
    return () => {
      named.delete(listener);
    };
  },

  emit<Name extends keyof AppEvents>(
    name: Name,
    ...[payload]: undefined extends AppEvents[Name] ? [] : [AppEvents[Name]]
  ): void {
    for (const listener of [...((listeners[name] ?? []) as Iterable<Listener<Name>>)]) {
      try {
        listener(payload as AppEvents[Name]);
      } catch (error) {
        // Whoever tells of something has done it: that stays so, whatever others make of it.
        console.error(`A listener of "${name}" failed:`, error);
      }
    }
  },
};
