import { create } from 'zustand';
import { type FieldSetters, fieldSetters } from '#/lib/fieldSetters';
import { clearWithUser } from './userData';

/** The first-time guides of a chat; at most one shows at a time, in the order of `MODAL_SEQUENCE`. */
export const MODAL_IDS = {
  STEP_1: 'displayLimitlessContent',
  STEP_2: 'relationshipGuide',
  STEP_3: 'storyModelCost',
} as const;
export type ModalId = (typeof MODAL_IDS)[keyof typeof MODAL_IDS];
export const MODAL_SEQUENCE: readonly ModalId[] = [MODAL_IDS.STEP_1, MODAL_IDS.STEP_2, MODAL_IDS.STEP_3];

type DeferredAction = () => unknown;

/** What a viewer shows in place of a reward that could not be made. */
export interface ViewerErrorConfig {
  /** Translated already. */
  description?: string;
  gemAmount?: number;
}

const closedBacktrack = { backtrackModalOpen: false, backtrackTargetMsgId: null as string | null };
const closedRestart = { saveAndRestartModalOpen: false, backtrackTargetMsgId: null as string | null };
const closedEditor = {
  editModalOpen: false,
  editTargetMsgId: null as string | null,
  editCharacterId: null as string | null,
};
const closedImageConfirm = {
  generateImageConfirmModalOpen: false,
  generateImageConfirmPrimaryColor: undefined as string | undefined,
  generateImageConfirmAction: undefined as DeferredAction | undefined,
};
const closedVideoConfirm = {
  generateVideoConfirmModalOpen: false,
  generateVideoConfirmPrimaryColor: undefined as string | undefined,
  generateVideoConfirmAction: undefined as DeferredAction | undefined,
};

const closedStudio = { liveStudioModalOpen: false };

/** What stands open about one chat or one of its messages. */
const closedQuestions = {
  ...closedBacktrack,
  ...closedRestart,
  ...closedEditor,
  ...closedImageConfirm,
  ...closedVideoConfirm,
  ...closedStudio,
};

/** Those with a plain setter. */
const flags = {
  ...closedStudio,
  noRoleCardModalOpen: false,
  levelModalOpen: false,
  roleCardDrawerOpen: false,
  gemNotEnoughModalOpen: false,
  newUserGemNotEnoughModalOpen: false,
  luckyEasterEggNotEnoughModalOpen: false,
  goldenEasterEggNotEnoughModalOpen: false,
  showVideoSoundGuideOnAutoVideo: false,
  isShareMsgDrawerOpen: false,
  firstPlayVoiceModalOpen: false,
};

const initialState = {
  /** Whose turn is still to come. */
  visibility: { [MODAL_IDS.STEP_1]: true, [MODAL_IDS.STEP_2]: true, [MODAL_IDS.STEP_3]: true } as Record<
    ModalId,
    boolean
  >,
  ...closedQuestions,
  ...flags,
  letterModalOpen: false,
  letterModalType: undefined as string | undefined,
  letterModalRewardCode: undefined as string | undefined,
  letterModalIsMystery: false,
  letterModalInstanceId: undefined as string | undefined,
  monologueModalOpen: false,
  monologueModalType: undefined as string | undefined,
  monologueModalRewardCode: undefined as string | undefined,
  monologueModalIsMystery: false,
  monologueModalInstanceId: undefined as string | undefined,
  generalMediaViewerOpen: false,
  generalMediaViewerTitle: '',
  generalMediaViewerUrl: '',
  generalMediaViewerIsMystery: false,
  generalMediaViewerErrorConfig: undefined as ViewerErrorConfig | undefined,
  relationshipVideoViewerOpen: false,
  relationshipVideoViewerTitle: '',
  relationshipVideoViewerUrl: '',
  relationshipVideoViewerCharacterId: undefined as string | undefined,
  relationshipVideoViewerRewardCode: undefined as string | undefined,
  relationshipVideoViewerInstanceId: undefined as string | undefined,
  relationshipVideoViewerErrorConfig: undefined as ViewerErrorConfig | undefined,
  memoryLimitGuideOpen: false,
  memoryLimitGuideRedDotOpen: false,
};

type ChatModalState = typeof initialState;

interface ChatModalActions extends FieldSetters<typeof flags> {
  closeModal: (id: ModalId) => void;
  resetAll: () => void;
  closeQuestions: () => void;
  openBacktrackModal: (msgId: string) => void;
  closeBacktrackModal: () => void;
  openSaveAndRestartModal: (msgId: string) => void;
  closeSaveAndRestartModal: () => void;
  openEditModal: (msgId: string, characterId: string) => void;
  closeEditModal: () => void;
  setLetterModalOpen: (
    open: boolean,
    type?: string,
    rewardCode?: string,
    isMystery?: boolean,
    instanceId?: string,
  ) => void;
  setMonologueModalOpen: ChatModalActions['setLetterModalOpen'];
  setGeneralMediaViewerOpen: (
    open: boolean,
    title: string,
    url: string,
    isMystery?: boolean,
    errorConfig?: ViewerErrorConfig,
  ) => void;
  setRelationshipVideoViewerOpen: (
    open: boolean,
    title: string,
    url: string,
    characterId?: string,
    rewardCode?: string,
    instanceId?: string,
    errorConfig?: ViewerErrorConfig,
  ) => void;
  openGenerateImageConfirmModal: (action: DeferredAction, primaryColor?: string) => void;
  closeGenerateImageConfirmModal: () => void;
  confirmGenerateImageConfirmModal: () => Promise<void>;
  openGenerateVideoConfirmModal: (action: DeferredAction, primaryColor?: string) => void;
  closeGenerateVideoConfirmModal: () => void;
  confirmGenerateVideoConfirmModal: () => Promise<void>;
  openMemoryLimitGuide: () => void;
  closeMemoryLimitGuidePopup: () => void;
  clearMemoryLimitGuide: () => void;
}

/**
 * Which dialog, drawer, viewer or guide of the chat screen is open, and with what. Imports next to nothing of
 * the app, so that anything may open one.
 */
export const useChatModalStore = create<ChatModalState & ChatModalActions>()((set, get) => ({
  ...initialState,
  ...fieldSetters(flags, set),

  closeModal: (id) => set(({ visibility }) => ({ visibility: { ...visibility, [id]: false } })),
  resetAll: () => set(({ visibility }) => ({ visibility: { ...visibility, [MODAL_IDS.STEP_1]: true } })),
  closeQuestions: () => set(closedQuestions),

  openBacktrackModal: (backtrackTargetMsgId) => set({ backtrackModalOpen: true, backtrackTargetMsgId }),
  closeBacktrackModal: () => set(closedBacktrack),
  openSaveAndRestartModal: (backtrackTargetMsgId) =>
    set({ saveAndRestartModalOpen: true, backtrackTargetMsgId }),
  closeSaveAndRestartModal: () => set(closedRestart),
  openEditModal: (editTargetMsgId, editCharacterId) =>
    set({ editModalOpen: true, editTargetMsgId, editCharacterId }),
  closeEditModal: () => set(closedEditor),

  setLetterModalOpen: (open, type, rewardCode, isMystery = false, instanceId) =>
    set({
      letterModalOpen: open,
      letterModalType: type,
      letterModalRewardCode: rewardCode,
      letterModalIsMystery: isMystery,
      letterModalInstanceId: instanceId,
    }),
  setMonologueModalOpen: (open, type, rewardCode, isMystery = false, instanceId) =>
    set({
      monologueModalOpen: open,
      monologueModalType: type,
      monologueModalRewardCode: rewardCode,
      monologueModalIsMystery: isMystery,
      monologueModalInstanceId: instanceId,
    }),
  setGeneralMediaViewerOpen: (open, title, url, isMystery = false, errorConfig) =>
    set({
      generalMediaViewerOpen: open,
      generalMediaViewerTitle: title,
      generalMediaViewerUrl: url,
      generalMediaViewerIsMystery: isMystery,
      generalMediaViewerErrorConfig: errorConfig,
    }),
  setRelationshipVideoViewerOpen: (open, title, url, characterId, rewardCode, instanceId, errorConfig) =>
    set({
      relationshipVideoViewerOpen: open,
      relationshipVideoViewerTitle: title,
      relationshipVideoViewerUrl: url,
      relationshipVideoViewerCharacterId: characterId,
      relationshipVideoViewerRewardCode: rewardCode,
      relationshipVideoViewerInstanceId: instanceId,
      relationshipVideoViewerErrorConfig: errorConfig,
    }),

  openGenerateImageConfirmModal: (generateImageConfirmAction, generateImageConfirmPrimaryColor) =>
    set({
      generateImageConfirmModalOpen: true,
      generateImageConfirmAction,
      generateImageConfirmPrimaryColor,
    }),
  closeGenerateImageConfirmModal: () => set(closedImageConfirm),
  confirmGenerateImageConfirmModal: async () => {
    const action = get().generateImageConfirmAction;
    set(closedImageConfirm);
    await action?.();
  },
  openGenerateVideoConfirmModal: (generateVideoConfirmAction, generateVideoConfirmPrimaryColor) =>
    set({
      generateVideoConfirmModalOpen: true,
      generateVideoConfirmAction,
      generateVideoConfirmPrimaryColor,
    }),
  closeGenerateVideoConfirmModal: () => set(closedVideoConfirm),
  confirmGenerateVideoConfirmModal: async () => {
    const action = get().generateVideoConfirmAction;
    set(closedVideoConfirm);
    await action?.();
  },

  openMemoryLimitGuide: () => set({ memoryLimitGuideOpen: true, memoryLimitGuideRedDotOpen: true }),
  closeMemoryLimitGuidePopup: () => set({ memoryLimitGuideOpen: false }),
  clearMemoryLimitGuide: () => set({ memoryLimitGuideOpen: false, memoryLimitGuideRedDotOpen: false }),
}));

/** The guide whose turn it is. */
export const selectActiveModalId = ({ visibility }: ChatModalState): ModalId | undefined =>
  MODAL_SEQUENCE.find((id) => visibility[id]);

clearWithUser(() => useChatModalStore.setState(initialState));
