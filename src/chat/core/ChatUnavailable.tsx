import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { useStore } from 'zustand';
import { useTranslation } from '#/i18n/useTranslation';
import { ApiResponseError, AppRespCode } from '#/net/apiResponse';
import { ScaledSheet } from '#/ui/ScaledSheet';
import { WexlyButton } from '#/ui/WexlyButton';
import { historyOf, reloadHistory } from './chatHistoryPages';
import { getMsgCache } from './getMsgCache';
import { loadChatProfile } from './loadChatProfile';
import type { Chat } from './types';

/** Why there is no conversation where one should stand. */
export function useChatFailure(chat: Chat): unknown {
  const { error, load } = useStore(historyOf(chat));
  const isEmpty = useStore(getMsgCache(chat.chatKey), (state) => state.messageIds.length === 0);
  return isEmpty && !load && error;
}

/** Says why, and leads on: the service is asked again, unless it has said that there is no such chat. */
export function ChatUnavailable({ chat, error }: { chat: Chat; error: unknown }) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const isRefused = error instanceof ApiResponseError;
  const isMissing = isRefused && error.response.data.code === AppRespCode.CodeInvalidParameter;

  const retry = () => {
    for (const request of [reloadHistory(chat), loadChatProfile(chat.chatKey, chat.isStory)]) {
      // What fails again is said again.
      request.catch(() => {});
    }
  };
  return (
    <View role="alert" style={[StyleSheet.absoluteFill, styles.notice]}>
      <Text style={styles.text}>{isRefused ? error.message : t("We can't reach Wexly right now.")}</Text>
      {isMissing ? (
        <WexlyButton text={t('Back')} onPress={navigation.goBack} style={styles.button} />
      ) : (
        <WexlyButton text={t('Retry')} onPress={retry} style={styles.button} />
      )}
    </View>
  );
}

const styles = ScaledSheet.create({
  notice: { alignItems: 'center', justifyContent: 'center', gap: 20, padding: 40, pointerEvents: 'box-none' },
  text: { color: 'rgba(255, 255, 255, 0.8)', fontSize: 15, lineHeight: 22, textAlign: 'center' },
  button: { minWidth: 140 },
});
