import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { historyOf, reloadHistory } from '#/chat/core/chatHistoryPages';
import { loadChatProfile } from '#/chat/core/loadChatProfile';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import type { Chat } from '#/chatdata/types';
import { useTranslation } from '#/i18n/useTranslation';
import { ApiResponseError, AppRespCode } from '#/net/apiResponse';
import { EmptyState } from '#/ui/loading/EmptyState';

/** Why there is no conversation where one should stand. */
export function useChatFailure(chat: Chat): unknown {
  const { error, load } = useStore(historyOf(chat));
  const isEmpty = useStore(getMsgCache(chat.chatKey), (state) => state.messageIds.length === 0);
  return isEmpty && !load && error;
}

export function ChatUnavailable({ chat, error }: { chat: Chat; error: unknown }) {
  const retry = () => {
    for (const request of [reloadHistory(chat), loadChatProfile(chat.chatKey, chat.isStory)]) {
      // What fails again is said again.
      request.catch(() => {});
    }
  };
  return (
    <View style={styles.overPicture}>
      <ChatFailure error={error} retry={retry} />
    </View>
  );
}

/** Says why, and leads on: the service is asked again, unless it has said that there is no such chat. */
export function ChatFailure({ error, retry }: { error: unknown; retry: () => void }) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const isRefused = error instanceof ApiResponseError;
  const isMissing = isRefused && error.response.data.code === AppRespCode.CodeInvalidParameter;
  return (
    <EmptyState
      hasFailed
      text={isRefused ? error.message : t("We can't reach Wexly right now.")}
      actionText={isMissing ? t('Back') : t('Retry')}
      onAction={isMissing ? navigation.goBack : retry}
      style={styles.notice}
    />
  );
}

const styles = StyleSheet.create({
  overPicture: {
    ...StyleSheet.absoluteFill,
    backgroundColor: 'rgba(0, 0, 0, 0.7)',
    pointerEvents: 'box-none',
  },
  notice: { ...StyleSheet.absoluteFill, justifyContent: 'center', pointerEvents: 'box-none' },
});
