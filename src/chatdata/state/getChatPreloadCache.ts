import { createStore, type StoreApi } from 'zustand/vanilla';
import type { PendingRichtextMessage } from '#/chatdata/richtextTypes';
import type { InspirationData, MessageFeedback } from '#/chatdata/types';
import { shownTranslation } from '#/i18n/i18n';
import { type FieldSetters, fieldSetters } from '#/lib/fieldSetters';
import { textsOf } from '#/lib/shapes';
import { CharacterType, ContentType, isMulti } from '#/net/characterKinds';
import type { GreetingVideo, VoiceParam } from '#/net/types';
import { createChatCache, isChatHeld } from './createChatCache';
import { unsentRichtextLru } from './unsentMessages';

/** Who the chat is with. Whatever leads into a chat writes here what it knows already. */
export interface ChatProfile {
  characterId: string | null;
  /** A `CharacterType`. */
  characterType: number;
  isStory: boolean;
  /** The character's name or the story's title. */
  nickname: string | null;
  gender: string;
  imageUrl: string | null;
  faceUrl: string | null;
  imgPrimaryColor: string | null;
  nsfw: boolean;
  is_public: boolean;
  greeting: string | null;
  introduction: string;
  /** The greeting, introduction and background are a translation into `lang`. */
  is_translated: boolean;
  lang: string;
  public_background: string;
  min_context_length: number;
  tagIDs: string[];
  /** Only what a card knew: the chat screen loads the rest. */
  isPartial: boolean;
  defaultGreetVoiceUrl: string | null;
  voiceParam: VoiceParam | null;
  /** A `ContentType`. */
  contentType: number;
  globalCss: string;
  greetingVideo: GreetingVideo | null;
}

/** Counters and creator, as the profile drawer shows them. */
interface PublicData {
  creatorId: string;
  creatorAvatar: string;
  creatorName: string;
  creatorIsDeleted: boolean;
  totalMessages: number;
  connectionCount: number;
  likeCounts: number;
  fansCount: number;
  badges: unknown[] | null;
}

export interface LatestMedia {
  latestMediaSequence: string | number | null;
  latestMediaUrl: string | null;
  latestMediaType: 'image' | 'video' | (string & {}) | null;
  latestMediaMaterialId: string | null;
  latestMediaIsLongVideo: boolean | null;
  latestMediaWatermarkUrl: string | null;
  /** The video's copy on this device. */
  cachedVideoUri: string | null;
}

interface ChatState extends LatestMedia {
  /** Suggested replies; null when none are held. */
  inspirations: string[] | null;
  isInspInfinite: boolean;
  /** -1 when the service has named no count. */
  remainingInspirationCount: number;
  relationshipEnabled: boolean;
  pendingChatList: PendingRichtextMessage[];
}

/** Those with a plain setter. */
const marks = {
  generateImageLoading: false,
  generateVideoLoading: false,
  chatMediaCreateOneTimeVideoLoading: false,
  /** Of the newest reply. */
  lastMessageFeedback: null as MessageFeedback | null,
  /** The user's role card for this chat is out of date. */
  roleCardRedDot: false,
};

interface ChatPreloadActions extends FieldSetters<typeof marks> {
  setChatPreloadData: (profile: Partial<ChatProfile>) => void;
  setCharacterPublicData: (
    data: Partial<PublicData & Pick<ChatProfile, 'gender' | 'lang' | 'voiceParam'>>,
  ) => void;
  /** With null for all it clears them. */
  setLatestMedia: (
    sequence: LatestMedia['latestMediaSequence'],
    url: string | null,
    type: LatestMedia['latestMediaType'],
    materialId: string | null,
    isLongVideo: boolean | null,
    watermarkUrl: string | null,
    cachedVideoUri?: string | null,
  ) => void;
  setInspirationData: (data: InspirationData) => void;
  clearInspirationData: () => void;
  setRelationshipEnabled: (enabled: boolean) => void;
  addPendingChat: (chat: PendingRichtextMessage) => void;
  removePendingChat: (id: string) => void;
  updatePendingChat: (id: string, chat: PendingRichtextMessage) => void;
}

export type ChatPreload = ChatProfile & PublicData & ChatState & typeof marks;

const noInspirations = { inspirations: null, isInspInfinite: false, remainingInspirationCount: -1 };

const initial: ChatPreload = {
  characterId: null,
  characterType: CharacterType.Single,
  isStory: false,
  nickname: null,
  gender: '',
  imageUrl: null,
  faceUrl: null,
  imgPrimaryColor: null,
  nsfw: false,
  is_public: false,
  greeting: null,
  introduction: '',
  is_translated: false,
  lang: '',
  public_background: '',
  min_context_length: 0,
  tagIDs: [],
  isPartial: false,
  defaultGreetVoiceUrl: null,
  voiceParam: null,
  contentType: ContentType.Text,
  globalCss: '',
  greetingVideo: null,

  creatorId: '',
  creatorAvatar: '',
  creatorName: '',
  creatorIsDeleted: false,
  totalMessages: 0,
  connectionCount: 0,
  likeCounts: 0,
  fansCount: 0,
  badges: null,

  latestMediaSequence: null,
  latestMediaUrl: null,
  latestMediaType: null,
  latestMediaMaterialId: null,
  latestMediaIsLongVideo: null,
  latestMediaWatermarkUrl: null,
  cachedVideoUri: null,
  ...noInspirations,
  ...marks,
  relationshipEnabled: false,
  pendingChatList: [],
};

/**
 * The profile after somebody wrote what they know of it. A card knows less than a chat: texts that were
 * translated for this chat stay when the same character comes again untranslated.
 */
export function mergeChatPreloadData(old: ChatPreload, profile: Partial<ChatProfile>) {
  const isSame = !!old.characterId && old.characterId === profile.characterId;
  const keepsTranslation = isSame && old.is_translated && !profile.is_translated;
  const { greeting, introduction, is_translated, public_background, lang } = keepsTranslation ? old : profile;
  const characterType = profile.characterType ?? (profile.isStory ? CharacterType.Multi : old.characterType);
  return {
    characterId: profile.characterId ?? initial.characterId,
    characterType,
    isStory: profile.isStory ?? initial.isStory,
    nickname: profile.nickname ?? initial.nickname,
    gender: profile.gender ?? (isSame ? old.gender : initial.gender),
    imageUrl: profile.imageUrl ?? initial.imageUrl,
    faceUrl: profile.faceUrl ?? initial.faceUrl,
    imgPrimaryColor: profile.imgPrimaryColor ?? initial.imgPrimaryColor,
    nsfw: profile.nsfw ?? initial.nsfw,
    is_public: profile.is_public ?? old.is_public,
    greeting: greeting ?? initial.greeting,
    introduction: introduction ?? initial.introduction,
    is_translated: is_translated ?? initial.is_translated,
    lang: lang ?? old.lang,
    public_background: public_background ?? initial.public_background,
    min_context_length: profile.min_context_length ?? old.min_context_length,
    tagIDs: profile.tagIDs ?? initial.tagIDs,
    isPartial: profile.isPartial ?? initial.isPartial,
    defaultGreetVoiceUrl: profile.defaultGreetVoiceUrl ?? initial.defaultGreetVoiceUrl,
    voiceParam: profile.voiceParam ?? initial.voiceParam,
    contentType: profile.contentType ?? initial.contentType,
    globalCss: profile.globalCss ?? old.globalCss,
    greetingVideo: profile.greetingVideo ?? initial.greetingVideo,
    relationshipEnabled: !isMulti(characterType) && old.relationshipEnabled,
  };
}

/** Begins with what was not sent before, and keeps on the device what is not sent now. */
function withUnsentMessages<Store extends StoreApi<ChatPreload>>(chatKey: string, store: Store): Store {
  function begin() {
    const kept = unsentRichtextLru.getItem(chatKey) ?? [];
    store.setState({ pendingChatList: kept.map((message) => ({ ...message, status: 'failed' })) });
  }
  begin();
  store.subscribe(({ pendingChatList: list }, { pendingChatList: before }) => {
    if (list === before) return;
    // Emptied with its user, whose words still wait for them if they are not forgotten in the same go.
    if (list === initial.pendingChatList) return queueMicrotask(() => isChatHeld(chatKey) && begin());
    const held = new Set([...before, ...list].map(({ id }) => id));
    unsentRichtextLru.keep(chatKey, list, ({ id }) => held.has(id));
  });
  return store;
}

/**
 * What is known of a chat before its first page arrives, and what the parts of its screen share while it is
 * open. Components read it with `useStore(getChatPreloadCache(id), selector)`.
 */
export const getChatPreloadCache = createChatCache((chatKey) =>
  withUnsentMessages(
    chatKey,
    createStore<ChatPreload & ChatPreloadActions>()((set) => ({
      ...initial,
      ...fieldSetters(marks, set),

      setChatPreloadData: (profile) => set((old) => mergeChatPreloadData(old, profile)),
      setCharacterPublicData: (data) =>
        set((old) => ({
          gender: data.gender ?? '',
          creatorId: data.creatorId ?? '',
          creatorAvatar: data.creatorAvatar ?? '',
          creatorName: data.creatorName ?? '',
          creatorIsDeleted: data.creatorIsDeleted ?? false,
          totalMessages: data.totalMessages ?? 0,
          connectionCount: data.connectionCount ?? 0,
          likeCounts: data.likeCounts ?? 0,
          fansCount: data.fansCount ?? 0,
          lang: data.lang ?? old.lang,
          voiceParam: data.voiceParam ?? null,
          badges: data.badges ?? null,
        })),

      setLatestMedia: (sequence, url, type, materialId, isLongVideo, watermarkUrl, cachedVideoUri = null) =>
        set({
          latestMediaSequence: sequence,
          latestMediaUrl: url,
          latestMediaType: type,
          latestMediaMaterialId: materialId,
          latestMediaIsLongVideo: isLongVideo,
          latestMediaWatermarkUrl: watermarkUrl,
          cachedVideoUri,
        }),

      setInspirationData: (data) =>
        set({
          inspirations: Array.isArray(data.Inspirations) ? textsOf(data.Inspirations) : null,
          isInspInfinite: data.is_infinite,
          remainingInspirationCount: data.remaining_inspiration_count,
        }),
      clearInspirationData: () => set(noInspirations),

      setRelationshipEnabled: (enabled) =>
        set(({ characterType }) => ({ relationshipEnabled: !isMulti(characterType) && enabled })),

      addPendingChat: (chat) =>
        set(({ pendingChatList }) => ({ pendingChatList: [...pendingChatList, chat] })),
      removePendingChat: (id) =>
        set(({ pendingChatList }) => ({ pendingChatList: pendingChatList.filter((chat) => chat.id !== id) })),
      updatePendingChat: (id, chat) =>
        set(({ pendingChatList }) => ({
          pendingChatList: pendingChatList.map((old) => (old.id === id ? chat : old)),
        })),
    })),
  ),
);

// The service gives names and texts in the app's language: chats ask anew, and show what they know until then. What was
// translated into another one gives way.
shownTranslation.subscribe(({ language }, before) => {
  if (language !== before.language) getChatPreloadCache.changeAll({ isPartial: true, is_translated: false });
});
