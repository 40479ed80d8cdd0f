import { keyValueStore } from '#/platform/storage/keyValueStore';
import { GuideRegistryKey as Guide, type GuideKey, type GuideStatus } from './guideStatus';
import { useChatPersistStore } from './useChatPersistStore';
import { useConfigPersistStore } from './useConfigPersistStore';
import { useRatingStore } from './useRatingStore';

/**
 * Older releases remembered guides on the device only, and screens still look there when the server knows
 * nothing of a guide. So what the device knows is told to the server once, and what the server knows is
 * copied back.
 */
interface LegacyFlag {
  isShown: () => boolean;
  setShown: (shown: boolean) => void;
}

/** A field of a store that holds `whenShown` once the guide was shown, and the opposite before. */
function inStore<State>(
  store: { getState: () => State; setState: (change: Partial<State>) => void },
  field: keyof State,
  whenShown = false,
): LegacyFlag {
  return {
    isShown: () => store.getState()[field] === whenShown,
    setShown: (shown) => {
      const value = shown === whenShown;
      if (store.getState()[field] !== value) store.setState({ [field]: value } as Partial<State>);
    },
  };
}

/** An entry of the device's store; it is never taken back. */
const inEntry = (name: string): LegacyFlag => ({
  isShown: () => keyValueStore.getString(name) === 'true',
  setShown: (shown) => {
    if (shown) keyValueStore.set(name, 'true');
  },
});

const chat = useChatPersistStore;
const config = useConfigPersistStore;

export const legacyFlags = new Map<GuideKey, LegacyFlag>([
  [Guide.MODEL_FIRST_CHOOSE_SHOWN, inStore(chat, 'firstEnterChooseModel')],
  [Guide.STORY_FIRST_ENTER_SHOWN, inStore(chat, 'firstEnterStory')],
  [Guide.RELATIONSHIP_GUIDE_SHOWN, inStore(chat, 'firstEnterRelationshipGuide')],
  [Guide.LEVEL_FIRST_REWARD_RED_DOT, inStore(chat, 'firstRewardGuideOpen')],
  [Guide.MEDIA_AUTO_GEN_MODAL_IMAGE, inStore(chat, 'firstAutoImageModalOpen')],
  [Guide.MEDIA_AUTO_GEN_MODAL_VIDEO, inStore(chat, 'firstAutoVideoModalOpen')],
  [Guide.MEDIA_FIRST_GEN_CONFIRM_IMAGE, inStore(chat, 'showFirstGenerateImageConfirmModal')],
  [Guide.MEDIA_FIRST_GEN_CONFIRM_VIDEO, inStore(chat, 'showFirstGenerateVideoConfirmModal')],
  [Guide.MEDIA_VIDEO_SOUND_GUIDE_AUTO_VIDEO, inStore(chat, 'firstVideoSoundGuideOpen')],
  [Guide.CHAT_SETTINGS_AUTO_MSG_LENGTH_GUIDE, inStore(chat, 'firstAutoMsgLengthGuideOpen')],
  [Guide.CHAT_SETTINGS_AUTO_GEN_AUDIO_MODAL, inStore(chat, 'firstAudioModalOpen')],
  [Guide.VOICE_FIRST_PLAY_MODAL_SHOWN, inStore(chat, 'hasShownFirstPlayVoiceModal', true)],
  [Guide.CHAT_FIRST_BACKGROUND_TIP, inStore(config, 'firstBackgroundTip')],
  [Guide.HOME_FILTER_BADGE_SHOWN, inStore(config, 'showFilterBadge')],
  [Guide.MODALS_PROMO_RATING_SHOWN, inStore(useRatingStore, 'hasShownPromoRating', true)],
  [Guide.PROFILE_COIN_USD_POPOVER_SHOWN, inEntry('profile_coin_usd_popover_seen')],
  [Guide.RELATIONSHIP_ROSE_BUTTON_SEEN, inEntry('rose_button_first_seen_global')],
  [Guide.EVENTS_VALENTINE_2026_PHASE1_WATCHED, inEntry('valentine_2026_phase1_watched')],
  [Guide.EVENTS_VALENTINE_2026_PHASE2_WATCHED, inEntry('valentine_2026_phase2_watched')],
  [Guide.EVENTS_VALENTINE_2026_PHASE3_WATCHED, inEntry('valentine_2026_phase3_watched')],
]);

/** What the device knows to have been shown. */
export function buildMigratePatchFromLegacyStores(): GuideStatus {
  const shown = [...legacyFlags].filter(([, flag]) => flag.isShown());
  const patch: GuideStatus = Object.fromEntries(shown.map(([key]) => [key, true]));
  const { clickedTagsWithBadge } = config.getState();
  if (clickedTagsWithBadge.length > 0) patch[Guide.HOME_CLICKED_TAGS] = [...clickedTagsWithBadge];
  return patch;
}

export function applyServerStatusToLegacyStores(status: GuideStatus): void {
  for (const [key, flag] of legacyFlags) {
    const shown = status[key];
    if (typeof shown === 'boolean') flag.setShown(shown);
  }
  const clicked = status[Guide.HOME_CLICKED_TAGS];
  if (Array.isArray(clicked)) {
    config.setState({ clickedTagsWithBadge: clicked.filter((label) => typeof label === 'string') });
  }
}
