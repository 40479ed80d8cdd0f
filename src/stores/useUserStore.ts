import { create } from 'zustand';
import { persist } from 'zustand/middleware';
import { type FieldSetters, fieldSetters } from '#/lib/fieldSetters';
import { fitting, fittingFields } from '#/lib/shapes';
import { deviceStorage } from '#/platform/storage/deviceStorage';
import { crashReporter } from '#/platform/vendors/crashReporter';
import type { OnboardingStatus, UserInfo, UserRecord } from './types';

interface UserActions {
  /** Takes the answer of the user-info endpoint, or nothing to forget the user. */
  setUser: (record: UserRecord | null) => void;
  clearUser: () => void;
  setDisplayUrls: (urls: UserInfo['displayUrl']) => void;
}

type PlainSetters = Omit<FieldSetters<UserInfo>, 'setDisplayUrl'>;

/** How the server's record becomes the stored one; a value that says nothing is stored as none. */
function toUserInfo(record: UserRecord): UserInfo {
  return {
    userId: record.user_id ? String(record.user_id) : null,
    nickname: record.nickname || null,
    gender: record.gender || null,
    email: record.email || null,
    avatar: record.avatar || null,
    avatarUrl: record.avatar_url || null,
    emailVerified: record.email_verified,
    createdAt: record.created_at,
    updatedAt: record.updated_at,
    basicRulesCompleted: record.basic_rules_completed || null,
    blur: record.blur,
    nsfw: record.nsfw,
    textModelId: record.text_model_id || null,
    isDeleted: record.is_deleted,
    backgroundImgUrl: record.background_img_url || null,
    languageCode: record.language_code || null,
    age: record.age || null,
    isFreeModelTrial: record.is_free_model_trial,
    hasFreeModelChat: record.has_free_model_chat,
    relationshipSwitch: record.relationship_switch,
    regCountry: record.reg_country || null,
    initialGender: record.initial_gender || null,
    bio: record.bio || null,
    onboardingStatus: (record.onboarding_status || null) as OnboardingStatus | null,
    hasEverChatted: typeof record.has_ever_chatted === 'boolean' ? record.has_ever_chatted : null,
    defaultInputMode: record.default_input_mode ?? null,
    displayUrl: record.display_urls || null,
    gem_entry_exp_group_name: record.gem_entry_exp_group_name || null,
    checkinRewardInfo: record.checkin_reward_info || null,
  };
}

/** What each field holds when it says something. */
const somebody: Required<UserRecord> = {
  user_id: '1',
  nickname: 'Ada',
  gender: 'female',
  email: 'ada@wexly.test',
  avatar: 'key',
  avatar_url: '/ada.png',
  email_verified: true,
  created_at: 1,
  updated_at: 1,
  basic_rules_completed: true,
  blur: true,
  nsfw: true,
  text_model_id: '1',
  is_deleted: true,
  background_img_url: '/sea.png',
  language_code: 'en',
  age: 1,
  is_free_model_trial: true,
  has_free_model_chat: true,
  relationship_switch: true,
  reg_country: 'GB',
  initial_gender: 'female',
  bio: 'Hi',
  onboarding_status: 'completed',
  has_ever_chatted: true,
  default_input_mode: 'text',
  display_urls: [{ platform: 'web', url: '/', display_status: 1 }],
  gem_entry_exp_group_name: 'A',
  checkin_reward_info: { day_rewards: [{ day: 1, gem_count: 1 }], total_gem_count: 1 },
};
const storedSomebody = toUserInfo(somebody);

/** Every field is none. */
const nobody = Object.fromEntries(
  Object.keys(storedSomebody).map((field) => [field, null]),
) as unknown as UserInfo;

/** The service's record as far as it is one: its language and its texts are used before anything is drawn. */
export function toUserRecord(answer: unknown): UserRecord {
  const record = fitting(answer, somebody);
  // Without an id it is nobody's, and whoever is here must not be taken for gone.
  if (!record?.user_id) throw new Error('Odd user data');
  return record;
}

/** The signed-in user, kept on the device so that a restart knows who is there before the server answers. */
export const useUserStore = create<UserInfo & PlainSetters & UserActions>()(
  persist(
    (set) => ({
      ...nobody,
      ...fieldSetters(nobody, set),
      setUser: (record) => {
        if (record) crashReporter.setUser(record.user_id ? { id: String(record.user_id) } : null);
        set(record ? toUserInfo(record) : nobody);
      },
      clearUser: () => set(nobody),
      setDisplayUrls: (urls) => set({ displayUrl: urls || null }),
    }),
    {
      name: 'user-storage',
      storage: deviceStorage,
      merge: (stored, current) => ({ ...current, ...fittingFields(stored, storedSomebody) }),
    },
  ),
);

/** For work that ends later: whoever began it may have signed out since, and the next user must not meet it. */
export const isStillUser = (userId: UserInfo['userId']): boolean => useUserStore.getState().userId === userId;

/** Nobody else may see an answer, or send what somebody before them wrote. */
export function requireSameUser(userId: UserInfo['userId']): void {
  if (!isStillUser(userId)) throw new Error('The user who asked has gone');
}
