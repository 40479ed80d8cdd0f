/** The first-time guides and rewards that the server remembers for each user, and its names for them. */
export const GuideRegistryKey = {
  MODEL_FIRST_CHOOSE_SHOWN: 'app_model_first_choose_shown',
  STORY_FIRST_ENTER_SHOWN: 'app_story_first_enter_shown',
  RELATIONSHIP_GUIDE_SHOWN: 'app_relationship_guide_shown',
  LEVEL_FIRST_REWARD_RED_DOT: 'app_level_first_reward_red_dot',
  LEVEL_CALENDAR_REWARD_TOOLTIP_SHOWN: 'app_level_calendar_reward_tooltip_shown',
  MEDIA_AUTO_GEN_MODAL_IMAGE: 'common_media_auto_gen_modal_image',
  MEDIA_AUTO_GEN_MODAL_VIDEO: 'common_media_auto_gen_modal_video',
  MEDIA_FIRST_GEN_CONFIRM_IMAGE: 'common_media_first_gen_confirm_image',
  MEDIA_FIRST_GEN_CONFIRM_VIDEO: 'common_media_first_gen_confirm_video',
  MEDIA_VIDEO_SOUND_GUIDE_AUTO_VIDEO: 'app_media_video_sound_guide_auto_video',
  CHAT_SETTINGS_AUTO_MSG_LENGTH_GUIDE: 'app_chat_settings_auto_msg_length_guide',
  CHAT_SETTINGS_AUTO_GEN_AUDIO_MODAL: 'app_chat_settings_auto_gen_audio_modal',
  VOICE_FIRST_PLAY_MODAL_SHOWN: 'app_voice_first_play_modal_shown',
  CHAT_FIRST_BACKGROUND_TIP: 'app_chat_first_background_tip',
  HOME_FILTER_BADGE_SHOWN: 'app_home_filter_badge_shown',
  /** Labels of the tags whose dot has been opened. */
  HOME_CLICKED_TAGS: 'app_home_clicked_tags',
  MODALS_PROMO_RATING_SHOWN: 'app_modals_promo_rating_shown',
  PROFILE_COIN_USD_POPOVER_SHOWN: 'app_profile_coin_usd_popover_shown',
  RELATIONSHIP_ROSE_BUTTON_SEEN: 'app_relationship_rose_button_seen',
  EVENTS_VALENTINE_2026_PHASE1_WATCHED: 'app_events_valentine_2026_phase1_watched',
  EVENTS_VALENTINE_2026_PHASE2_WATCHED: 'app_events_valentine_2026_phase2_watched',
  EVENTS_VALENTINE_2026_PHASE3_WATCHED: 'app_events_valentine_2026_phase3_watched',
  /** Video id to true. */
  EVENTS_MAY_BALL_SPLASH_PV_WATCHED: 'app_events_may_ball_splash_pv_watched',
  EVENTS_MAY_BALL_SPLASH_PV_NEW_USER_FIRST_HOME_ENTERED:
    'app_events_may_ball_splash_pv_new_user_first_home_entered',
  /** Epoch milliseconds. */
  CHAT_MEMORY_LIMIT_GUIDE_LAST_TRIGGER_AT: 'common_chat_memory_limit_guide_last_trigger_at',
  CHAT_MEMORY_LIMIT_GUIDE_TRIGGER_COUNT: 'common_chat_memory_limit_guide_trigger_count',
  /** What older releases knew on the device only has reached the server. */
  APP_MIGRATE_DONE_V1: 'app_migrate_done_v1',
} as const;

export type GuideKey = (typeof GuideRegistryKey)[keyof typeof GuideRegistryKey];

export const GUIDE_REGISTRY_KEYS: GuideKey[] = Object.values(GuideRegistryKey);

export type GuideValue = boolean | number | string | string[] | Record<string, boolean>;

/** A user's flags by the server's names; an absent one was never set. */
export type GuideStatus = Partial<Record<GuideKey, GuideValue>>;
