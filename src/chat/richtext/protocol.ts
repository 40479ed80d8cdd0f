/** What the app and its pages tell each other, as JSON texts. Nothing here runs. */
import type { PendingRichtextMessage, RichtextMessage } from '#/chatdata/richtextTypes';

export type ReplyAction = 'send' | 'retell' | 'continue';

export interface DomChatState {
  /** Oldest first. */
  chatList: RichtextMessage[];
  pendingChatList: PendingRichtextMessage[];
  isLoadingHistory: boolean;
  /** A reply is being prepared, awaited or streamed. */
  isMutatingChatWindow: boolean;
  isLoadedAllHistory: boolean;
  streamingContent: string;
  isWaitingForFirstChunk: boolean;
  /** The chosen version of a reply is being saved. */
  isPreparingAction: boolean;
  currentAction: ReplyAction | null;
  /** Another one for each thing that the user says or asks for. */
  asked: number;
  retellTargetSequence: string | null;
  /** Stays for a moment only. */
  editResult: { request_id: string; status: 'success' | 'error' } | null;
}

/** Sizes are points of the design. */
export interface RewardCardAssets {
  bgUri: string;
  iconUri?: string;
  arrowUri: string;
  width: number;
  height: number;
  contentPaddingLeft: number;
}

export interface RewardCardLabels {
  typeLabels: Partial<Record<string, string>>;
  viewNow: string;
  fallbackLabel: string;
  /** With "__GEM_NUM__" where the number goes. */
  gemTextTemplate: string;
}

/** Everything that the chat page draws. */
export interface DomSnapshotData extends DomChatState {
  characterId: string;
  isStory: boolean;
  nickname: string;
  faceUrl: string;
  introduction: string;
  greeting: string;
  hasUser: boolean;
  /** Of the model that answers. */
  displayName?: string;
  primaryColor: string;
  roleCardName?: string;
  messageLabel: string;
  doneLabel: string;
  backgroundImageUrl?: string;
  safeAreaTop: number;
  safeAreaBottom: number;
  userName: string;
  globalCss?: string;
  relationshipLevel?: number;
  relationshipBigLevel?: number;
  relationshipLevelColor?: string;
  relationshipLevelImageUri?: string;
  /** Goes into the field whenever it changes. */
  initialDraft: string;
  /** Empties the field whenever it changes. */
  draftClearTick: number;
  /** Closes the message editor whenever it changes. */
  editorCloseTick: number;
  rewardCardAssets?: Partial<Record<string, RewardCardAssets>>;
  rewardCardLabels: RewardCardLabels;
}

export interface DomSnapshot<Data = DomSnapshotData> {
  type: 'WEXLY_NATIVE_SNAPSHOT';
  version: number;
  data: Data;
}

/** What the user can do on the chat page, with its payload. */
export interface DomActions {
  onBack(): void;
  onOpenCharacterDrawer(): void;
  onOpenSettingsDrawer(): void;
  onOpenModelSelector(): void;
  onOpenRoleCard(): void;
  onOpenRelationshipLevel(): void;
  onSendMessage(text: string): void;
  onInputChange(text?: string): void;
  onResendMessage(id: string): void;
  onRetell(message: { sequence: string }): void;
  onSendAnotherMsg(): void;
  /** The message editor has opened or closed. */
  onEditing(isEditing: boolean): void;
  onEditMessage(edit: { sequence: string; new_content: string; request_id?: string }): void;
  onCopySuccess(): void;
  onSwitchRetell(turn: { sequence: string; direction: 'prev' | 'next' }): void;
  onRequestBacktrack(sequence: string): void;
  onLoadMoreHistory(): void;
  onOpenReward(reward: { rewardType: string; rewardCode: string }): void;
}

export type DomAction = keyof DomActions;

export type DomPageMessage =
  | { type: 'WEXLY_DOM_STARTED' }
  | { type: 'WEXLY_DOM_READY' }
  | { type: 'WEXLY_DOM_CHANNEL_READY' }
  | { type: 'WEXLY_DOM_SNAPSHOT_ACK'; version: number }
  | { type: 'WEXLY_DOM_ACTION'; action: DomAction; payload?: unknown }
  | { type: 'WEXLY_PROFILE_HTML_HEIGHT'; blockId: string; height: number };

/** A tagline or greeting on a character's profile. */
export interface ProfileBlockData {
  content: string;
  /** Tells the blocks of one screen apart. */
  blockId: string;
  characterName: string;
  userName: string;
  globalCss?: string;
}

/** A character that is still being written. */
export interface PreviewData {
  characterName: string;
  characterFaceUrl: string;
  characterImageUrl: string;
  tagline: string;
  greeting: string;
  userName: string;
  globalCss: string;
  primaryColor: string;
  safeAreaTop: number;
  safeAreaBottom: number;
}
