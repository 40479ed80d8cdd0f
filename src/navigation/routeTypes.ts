/**
 * Every screen's name and parameters. Features import only this file of the shell, and only its types.
 *
 *   navigation.navigate('ChatDetail', { screen: 'ChatDetailPage', params: { characterId } });
 */
import type { CompositeScreenProps, NavigatorScreenParams, ParamListBase } from '@react-navigation/native';
import type { NativeStackNavigationProp, NativeStackScreenProps } from '@react-navigation/native-stack';
import type { RecommendTracking, SearchTracking } from '#/analytics/types';

/** A yes or no that travels as a text; some callers leave it empty for no. */
type TextFlag = 'true' | 'false' | '';

export type HomeStackParamList = { HomeScreen: undefined };

export type BigScreenStackParamList = { BigScreen: undefined };

export type ChatListStackParamList = { ChatListPage: undefined };

export type SearchStackParamList = { Search: undefined };

export type ProfileStackParamList = {
  /** Without an id it shows the signed-in user. */
  UserProfile: { userId?: string } | undefined;
  UserCoins: undefined;
  WithdrawPage: undefined;
  WithdrawExplain: undefined;
  WithdrawStatus: { referenceCode: string; showDoneButton?: boolean };
  Follow: { userId: string; type: 'followers' | 'following' };
  EditRoleCard:
    | {
        /** Edits this card of the user's own list. */
        profile_card_id?: string;
        /** Works on the copy that belongs to this character's chat. */
        character_id?: string;
        addRoleCard?: TextFlag;
        skipApplyDialog?: TextFlag;
        /** Gives a newly made card to this character's chat. */
        applyToCharacter?: string;
      }
    | undefined;
};

export type NotificationStackParamList = {
  Notification: { tab?: string; id?: string } | undefined;
  NotificationDetail: { tab: string; id: string | number };
};

/** What the pages of the creation flow hand on to each other. */
type CreationParams = {
  /** "1" while something stored is edited. */
  isEdit?: '1' | '';
  from?: 'character_image' | 'profile' | 'story_image' | 'story_user_image' | 'role_card';
};
type PictureParams = CreationParams & { returnFrom?: CreationParams['from'] };

export type CreateStackParamList = {
  Create: PictureParams | undefined;
  CreateAvatar: CreationParams | undefined;
  EditVoice: CreationParams | undefined;
  Generate: PictureParams | undefined;
  DraftBox: CreationParams | undefined;
  ProfileDetail: (CreationParams & { preselect_tag?: string }) | undefined;
  Preview: CreationParams & {
    name?: string;
    tagline?: string;
    greeting?: string;
    image?: string;
    face?: string;
    optimizationCode?: string;
    primaryColor?: string;
  };
  CreateStory: Pick<CreationParams, 'isEdit'> | undefined;
  CreateStoryCharacter: CreationParams | undefined;
  CreateStoryUser: CreationParams | undefined;
};

export type SettingStackParamList = {
  Settings: undefined;
  About: undefined;
  Delete: undefined;
  Reset: undefined;
  Feedback: undefined;
  FollowUs: undefined;
  Language: undefined;
  Security: undefined;
  Blacklist: undefined;
  /** The block type: 1 hides others from the user, 2 hides the user from them. */
  BlacklistSearch: { tab: 1 | 2 };
  Widget: undefined;
};

type OfCharacter = { characterId: string };

export type ChatStackParamList = {
  ChatDetailPage: OfCharacter & {
    isStory?: boolean;
    fromStarterPicksStartChatting?: boolean;
    recommendTracking?: RecommendTracking;
    searchTracking?: SearchTracking;
    chatEnterSource?: string;
    mayBallGuide?: 'flower' | 'polaroid';
    searchFocusSequence?: string;
    searchFocusQuery?: string;
    jumpFromSearch?: boolean;
    /** Only links give these. */
    source?: string;
    nsfw?: string;
    imageUrl?: string;
  };
  ChatMessageSearch: OfCharacter & { isStory?: boolean };
  ChooseModel: OfCharacter & { has_free_model?: TextFlag };
  MemoryExplain: undefined;
  MemoryExplainStory: undefined;
  GemCostExplained: undefined;
  GemCostExplainedStory: undefined;
  ChatReport: {
    type?: 'character' | 'message' | 'media' | 'plot';
    characterId: string;
    message?: string;
    isStory?: TextFlag;
    isVideo?: TextFlag;
    plotId?: string;
  };
  ConversationStyle: OfCharacter;
  SetTemp: OfCharacter;
  SetMsgLen: OfCharacter;
  ChatBubbleStyle: { imgPrimaryColor?: string };
  FontSize: { imageUrl?: string; imgPrimaryColor?: string };
  PinnedMemory: OfCharacter & { imgPrimaryColor?: string };
  RelationshipExplain: undefined;
  DaysTogether: OfCharacter;
  RelationshipRewards: OfCharacter;
  Moments: OfCharacter;
  Interactive: OfCharacter & {
    imageUrl: string;
    userNickname: string;
    userAvatar: string;
    sourceType: 'chat_list' | 'cinema_entry';
    searchTracking?: SearchTracking;
    recommendTracking?: RecommendTracking;
  };
  Comments: {
    /** "1" is a character, "2" a story. */
    target_type?: string;
    target_id?: string;
    /** The comment to put first, and the first comment of its thread when it is a reply. */
    comment_id?: string;
    root_id?: string;
    creator_id?: string;
  };
  CommentReport: { comment_id: string };
  CharacterDetail: OfCharacter & { isStory?: TextFlag };
  ChatMemory: OfCharacter & { plotId: string; isPublicMemory?: boolean };
  ChatDetailHtml: OfCharacter & { recommendTracking?: RecommendTracking };
  SavedChat: OfCharacter;
  MiniPhoneChat: OfCharacter & { miniPhoneEnterIsFirstTime?: number };
  VoiceCall: OfCharacter;
  BackgroundSetting: OfCharacter;
  ChatSetting: OfCharacter;
};

export type TabParamList = {
  Screen: NavigatorScreenParams<BigScreenStackParamList> | undefined;
  Home: NavigatorScreenParams<HomeStackParamList> | undefined;
  Create: undefined;
  ChatList: NavigatorScreenParams<ChatListStackParamList> | undefined;
  Profile: NavigatorScreenParams<ProfileStackParamList> | undefined;
};

export type RootStackParamList = {
  /** Lies under everything else: going there closes what stands above. */
  MainTabs: NavigatorScreenParams<TabParamList> | undefined;
  /** "big_screen" lets the chat and its pages fade in; otherwise they slide. */
  ChatDetail: (NavigatorScreenParams<ChatStackParamList> & { transitionSource?: string }) | undefined;
  SimulatorGameDetail: { projectId: string; projectName?: string };
  SimulatorGameProfile: { projectId: string; projectName?: string; fromGame?: boolean };
  SettingStack: NavigatorScreenParams<SettingStackParamList> | undefined;
  ProfileStack: NavigatorScreenParams<ProfileStackParamList> | undefined;
  DailyGemEntry: { scrollInfo?: string; sourceType?: string } | undefined;
  UserBalance: { scrollInfo?: string; sourceType?: string; sourcePage?: string } | undefined;
  WebViewPage: {
    url: string;
    title?: string;
    injectAuthToken?: boolean;
    interceptMayBallChatLinks?: boolean;
  };
  MissionList: { sourceType?: string } | undefined;
  NotificationStack: NavigatorScreenParams<NotificationStackParamList> | undefined;
  CreateStack: NavigatorScreenParams<CreateStackParamList> | undefined;
  /** The same pages, risen from the Create tab. */
  CreateTabStack: NavigatorScreenParams<CreateStackParamList> | undefined;
  SearchStack: NavigatorScreenParams<SearchStackParamList> | undefined;
  MemoryListPage: OfCharacter & { nsfw?: '1' | '0' };
};

/**
 * `useNavigation()` knows the root's routes. Where a screen needs `push`, `replace` or `popTo` too, it asks
 * for `useNavigation<StackNavigation>()`, or `useNavigation<StackNavigation<ChatStackParamList>>()` for the
 * routes of its own stack.
 */
export type StackNavigation<List extends ParamListBase = RootStackParamList> =
  NativeStackNavigationProp<List>;

/** Properties of a screen: `StackScreenProps<ChatStackParamList, 'SetTemp'>`. */
export type StackScreenProps<
  List extends ParamListBase,
  Name extends keyof List & string,
> = CompositeScreenProps<NativeStackScreenProps<List, Name>, NativeStackScreenProps<RootStackParamList>>;

declare global {
  namespace ReactNavigation {
    interface RootParamList extends RootStackParamList {}
  }
}
