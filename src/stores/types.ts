import type { SocialLink } from '#/net/types';

export type OnboardingStatus =
  'orientation_selection' | 'character_selection' | 'profile_setup' | 'completed';

/** Gems for the first seven daily check-ins. */
export interface CheckinRewardInfo {
  day_rewards: { day: number; gem_count: number }[];
  total_gem_count: number;
}

/** A character tag as screens show it. */
export interface TagInfo {
  id: string;
  tag: string;
  isNew: boolean | undefined;
  isEvent: boolean | undefined;
  icon_type: 'none' | 'emoji' | 'asset' | undefined;
  /** The emoji, or the address or path of the icon. */
  icon_value: string | undefined;
  text_color: string | undefined;
  watermark_url: string | undefined;
  show_badge_dot: boolean;
}

/** The user record as the server sends it; fields may be missing. */
export interface UserRecord {
  user_id: string;
  nickname?: string;
  gender?: string;
  email?: string;
  avatar?: string;
  avatar_url?: string;
  email_verified?: boolean;
  created_at?: number;
  updated_at?: number;
  basic_rules_completed?: boolean;
  blur?: boolean;
  nsfw?: boolean;
  text_model_id?: string;
  is_deleted?: boolean;
  background_img_url?: string;
  language_code?: string;
  age?: number;
  is_free_model_trial?: boolean;
  has_free_model_chat?: boolean;
  relationship_switch?: boolean;
  reg_country?: string;
  initial_gender?: string;
  bio?: string;
  onboarding_status?: string;
  has_ever_chatted?: boolean;
  default_input_mode?: string;
  display_urls?: SocialLink[];
  gem_entry_exp_group_name?: string;
  checkin_reward_info?: CheckinRewardInfo | null;
}

/** The signed-in user as the app keeps it. */
export interface UserInfo {
  /** Decimal text: the registration time in nanoseconds, too long for a number. */
  userId: string | null;
  nickname: string | null;
  gender: string | null;
  email: string | null;
  avatar: string | null;
  avatarUrl: string | null;
  emailVerified: boolean | null | undefined;
  /** Unix seconds. */
  createdAt: number | null | undefined;
  updatedAt: number | null | undefined;
  /** True or none, never false. */
  basicRulesCompleted: boolean | null;
  blur: boolean | null | undefined;
  nsfw: boolean | null | undefined;
  textModelId: string | null;
  isDeleted: boolean | null | undefined;
  backgroundImgUrl: string | null;
  languageCode: string | null;
  age: number | null;
  isFreeModelTrial: boolean | null | undefined;
  hasFreeModelChat: boolean | null | undefined;
  relationshipSwitch: boolean | null | undefined;
  regCountry: string | null;
  initialGender: string | null;
  bio: string | null;
  onboardingStatus: OnboardingStatus | null;
  hasEverChatted: boolean | null;
  defaultInputMode: string | null;
  displayUrl: SocialLink[] | null;
  gem_entry_exp_group_name: string | null;
  checkinRewardInfo: CheckinRewardInfo | null;
}
