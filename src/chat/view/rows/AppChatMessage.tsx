import { memo, useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { useStore } from 'zustand';
import { useShallow } from 'zustand/react/shallow';
import { getFontSizeConfig } from '#/chat/settings/getFontSizeConfig';
import { replaceCharIntroductionPlaceHolders } from '#/chat/text/replaceCharIntroductionPlaceHolders';
import { newestDialogId, newestTextId } from '#/chat/view/messagePlaces';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { isNoticeMessage, isSystemMessage } from '#/chatdata/state/messageKinds';
import { useChatKey } from '#/chatdata/state/useChatKey';
import type { Chat, ChatMessage } from '#/chatdata/types';
import { useTranslation } from '#/i18n/useTranslation';
import { maskTextWithPlatform } from '#/ui/text/maskText';
import { WexlyExpandableMultiText } from '#/ui/text/WexlyExpandableMultiText';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { bubbleWidth } from './Bubble';
import { CharacterRow } from './CharacterRow';
import { UserRow } from './UserRow';
import { VoiceCallEndedBubble } from './VoiceCallEndedBubble';

const HIGHLIGHT_TIME = 3000;

interface Props {
  id: string;
  /** The message before it. */
  prevId?: string;
  /** Shown above the editor that fills the screen: the text alone. */
  isOverlayMode?: boolean;
  /** Videos outside the view rest. */
  isVideoInView?: boolean;
  /** The tagline has opened to its full length. */
  onTaglineExpand?: () => void;
  searchFocusQuery?: string;
  /** The message that a search has led to. */
  searchHighlightMessageId?: string;
}

export interface MessageRowProps {
  chat: Chat;
  id: string;
  prevId?: string;
  row: ChatMessage;
  /** It carries the controls of the newest reply. */
  isNewestText: boolean;
  isOverlayMode?: boolean;
  isVideoInView: boolean;
  searchHighlightQuery?: string;
}

/** One message of the chat on screen. It is drawn again only when something of its own changes. */
export const AppChatMessage = memo(function AppChatMessage({
  id,
  prevId,
  isOverlayMode,
  isVideoInView = true,
  onTaglineExpand,
  searchFocusQuery,
  searchHighlightMessageId,
}: Props) {
  const chatKey = useChatKey();
  const store = getMsgCache(chatKey);
  const row = useStore(store, ({ messages }) => messages[id]);
  const isNewestText = useStore(store, (state) =>
    isOverlayMode ? newestDialogId(state) === id : newestTextId(state) === id,
  );
  const isStory = useStore(getChatPreloadCache(chatKey), (state) => state.isStory);
  const searchHighlightQuery = useHighlight(searchHighlightMessageId === id ? searchFocusQuery : undefined);

  if (!row) return null;
  if (isNoticeMessage(row.type)) return <NoticeRow text={row.content} isStory={isStory} />;
  if (isSystemMessage(row.type)) return <TaglineRow chatKey={chatKey} onExpand={onTaglineExpand} />;
  if (row.content_type === 'call_record') return <VoiceCallEndedBubble />;
  const props = {
    chat: { chatKey, isStory },
    id,
    prevId,
    row,
    isNewestText,
    isOverlayMode,
    isVideoInView,
    searchHighlightQuery,
  };
  if (row.sender_type === 'user') return <UserRow {...props} />;
  if (row.sender_type === 'character' || row.sender_type === 'story') return <CharacterRow {...props} />;
  return null;
});

/** A found text is marked for a moment. */
function useHighlight(query?: string): string | undefined {
  const [faded, setFaded] = useState<string>();
  useEffect(() => {
    if (!query) return;
    setFaded(undefined);
    const timer = setTimeout(() => setFaded(query), HIGHLIGHT_TIME);
    return () => clearTimeout(timer);
  }, [query]);
  return query === faded ? undefined : query;
}

function NoticeRow({ text, isStory }: { text: string; isStory: boolean }) {
  return (
    <View style={[styles.notice, { maxWidth: bubbleWidth(isStory, 'user') }]}>
      <Text style={styles.noticeText}>{text}</Text>
    </View>
  );
}

/** Who the character is, above its greeting. */
function TaglineRow({ chatKey, onExpand }: { chatKey: string; onExpand?: () => void }) {
  const { t, language } = useTranslation();
  const { introduction, public_background, nickname, is_translated } = useStore(
    getChatPreloadCache(chatKey),
    useShallow(({ introduction, public_background, nickname, is_translated }) => ({
      introduction,
      public_background,
      nickname,
      is_translated,
    })),
  );
  if (!introduction && !public_background) return null;
  const read = (text: string) =>
    maskTextWithPlatform(
      replaceCharIntroductionPlaceHolders(text, nickname ?? '', is_translated ? language : 'en'),
    );
  return (
    <View style={styles.tagline}>
      <WexlyExpandableMultiText
        key={`${introduction} ${public_background}`}
        text1Title={t('Tagline')}
        text1={read(introduction)}
        text2Title={t('Personality')}
        text2={read(public_background)}
        {...getFontSizeConfig('Medium')}
        onExpand={onExpand}
      />
    </View>
  );
}

const styles = ScaledSheet.create({
  notice: {
    marginTop: 12,
    alignSelf: 'center',
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderRadius: 10,
    backgroundColor: colors.shadeMedium,
  },
  noticeText: { color: colors.textSecondary, fontSize: 11, textAlign: 'center' },
  tagline: { marginTop: 12 },
});
