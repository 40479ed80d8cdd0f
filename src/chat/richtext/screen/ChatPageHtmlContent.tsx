import { useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useState } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { sendEvent } from '#/analytics/sendEvent';
import { useFreshChatRoleCard } from '#/character/roleCard/useChatRoleCard';
import { AboveKeyboard } from '#/chat/page/AboveKeyboard';
import { useChatRichtextSend } from '#/chat/richtext/conversation/useChatRichtextSend';
import { PackagedPage } from '#/chat/richtext/host/PackagedPage';
import type { DomActions, DomSnapshotData } from '#/chat/richtext/protocol';
import { useConfigSettings } from '#/chat/settings/useConfigSettings';
import { richTextsOf } from '#/chatdata/state/chatProfiles';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { useTranslation } from '#/i18n/useTranslation';
import { transformImageAuto } from '#/media/transformImage';
import type { ChatStackParamList } from '#/navigation/routeTypes';
import { isMulti } from '#/net/characterKinds';
import type { CharacterDetail } from '#/net/types';
import { openReward } from '#/relationship/openReward';
import { kindOfCard } from '#/relationship/rewardCodes';
import { useAuthStore } from '#/stores/useAuthStore';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { useUserStore } from '#/stores/useUserStore';
import { showToast } from '#/ui/toasts/showToast';
import { ChatWaiting, PageWaiting } from './ChatWaiting';
import { HtmlBacktrackDialog } from './HtmlBacktrackDialog';
import { HtmlRoleCardDrawer } from './HtmlRoleCardDrawer';
import { performAction } from './performAction';
import { useHtmlDraft } from './useHtmlDraft';
import { useMessageEditor } from './useMessageEditor';
import { useRelationshipBadge } from './useRelationshipBadge';
import { useRewardCards } from './useRewardCards';

export const loadChatPage = () => import('#/chat/richtext/generated/chatPage');

/** Holds all that the page draws, and does all that is done on it. */
export function ChatPageHtmlContent({
  characterId,
  record,
}: {
  characterId: string;
  record: CharacterDetail;
}) {
  const { t } = useTranslation();
  const navigation = useNavigation<NativeStackNavigationProp<ChatStackParamList>>();
  const { character } = record;
  const isStory = isMulti(character.character_type);
  const hasUser = useUserStore((user) => !!user.userId);
  const userName = useUserStore((user) => user.nickname) ?? '';
  const { top, bottom } = useSafeAreaInsets();
  const { conversation, chat, failure } = useChatRichtextSend(characterId);
  const { initialDraft, draftClearTick, saveDraft, reloadDraft, clearDraft } = useHtmlDraft(characterId);
  const editor = useMessageEditor(conversation, isStory);
  const modelName = useModelName(characterId, isStory);
  const badge = useRelationshipBadge(characterId, isStory);
  const rewardCards = useRewardCards(chat.chatList);
  const roleCard = useFreshChatRoleCard(hasUser ? characterId : null);
  const [isRoleCardOpen, setIsRoleCardOpen] = useState(false);
  const [backtrackTarget, setBacktrackTarget] = useState<string>();

  const data: DomSnapshotData = {
    ...richTextsOf(record),
    ...chat,
    ...badge,
    ...rewardCards,
    ...editor.state,
    characterId,
    isStory,
    nickname: character.nickname,
    faceUrl: character.face_url ?? '',
    primaryColor: character.img_primary_color ?? '',
    backgroundImageUrl: character.image_url ? transformImageAuto(character.image_url) : undefined,
    hasUser,
    userName,
    displayName: modelName,
    roleCardName: roleCard?.nickname,
    messageLabel: t('Message'),
    doneLabel: t('Done'),
    safeAreaTop: top,
    safeAreaBottom: bottom,
    initialDraft,
    draftClearTick,
  };

  /** Reports a tap before it is answered. */
  const tracked =
    <Payload extends unknown[]>(event: string, answer: (...payload: Payload) => void) =>
    (...payload: Payload) => {
      sendEvent(event, { character_id: characterId });
      answer(...payload);
    };

  const actions: DomActions = {
    onBack: () => navigation.goBack(),
    onOpenCharacterDrawer: tracked('chat_character_click', () =>
      useChatStore.setState({ drawType: 'profile', drawerOpen: true }),
    ),
    onOpenSettingsDrawer: tracked('chat_setting_click', () =>
      navigation.navigate('ChatSetting', { characterId }),
    ),
    onOpenModelSelector: tracked('chat_model_selection_click', () =>
      navigation.navigate('ChooseModel', { characterId }),
    ),
    onOpenRoleCard: tracked('chat_role_card_click', () => setIsRoleCardOpen(true)),
    onOpenRelationshipLevel: tracked('chat_relationship_click', () =>
      useChatModalStore.getState().setLevelModalOpen(true),
    ),
    onSendMessage(text) {
      if (!hasUser) useAuthStore.getState().setLoginModalOpen(true);
      if (hasUser && conversation.sendMessage(text)) clearDraft();
      else saveDraft(text);
    },
    onInputChange: (text = '') => saveDraft(text),
    onResendMessage: (id) => conversation.resendMessage(id),
    onRetell: tracked('chat_regenerate_click', ({ sequence }) => conversation.retellMessage(sequence)),
    onSendAnotherMsg: tracked('chat_one_more_click', () => conversation.sendAnotherMessage()),
    onSwitchRetell: ({ sequence, direction }) => conversation.switchRetellVersion(sequence, direction),
    onEditing: editor.onEditing,
    onEditMessage: editor.onEditMessage,
    onRequestBacktrack: setBacktrackTarget,
    onLoadMoreHistory: () => void conversation.history.loadMore(),
    onCopySuccess: () =>
      showToast({ type: 'success', text2: t('Copied to clipboard'), position: 'top', topOffset: 200 }),
    onOpenReward: ({ rewardType, rewardCode }) =>
      openReward({ characterId, rewardCode }, kindOfCard(rewardType)),
  };

  return (
    <>
      <AboveKeyboard>
        <PackagedPage
          load={loadChatPage}
          title={character.nickname}
          data={data}
          onMessage={(message) => performAction(message, actions, isStory)}
          cover={(retry) => <PageWaiting retry={retry} />}
          onRemount={reloadDraft}
          onGiveUp={(attempts) =>
            console.warn(
              `[ChatDom] DOM ready timeout after ${attempts} mount attempts for character ${characterId}`,
            )
          }
        />
      </AboveKeyboard>
      {!!failure && <ChatWaiting failure={failure} retry={() => void conversation.history.refresh()} />}
      <HtmlRoleCardDrawer
        characterId={characterId}
        open={isRoleCardOpen}
        onClose={() => setIsRoleCardOpen(false)}
      />
      <HtmlBacktrackDialog
        conversation={conversation}
        target={backtrackTarget}
        color={data.primaryColor}
        onClose={() => setBacktrackTarget(undefined)}
      />
    </>
  );
}

/** The app keeps the settings of one chat: those of the one in front. */
function useModelName(characterId: string, isStory: boolean): string {
  useConfigSettings(characterId, isStory);
  return useConfigPersistStore((config) => config.chatModelName);
}
