import { StyleSheet, Text, View } from 'react-native';
import { useStore } from 'zustand';
import { useTranslation } from '#/i18n/useTranslation';
import { ApiResponseError } from '#/net/apiResponse';
import { ScaledSheet } from '#/ui/ScaledSheet';
import { WexlyButton } from '#/ui/WexlyButton';
import { historyOf, reloadHistory } from './chatHistoryPages';
import { getMsgCache } from './getMsgCache';
import { loadChatProfile } from './loadChatProfile';
import { isLocal } from './mergeMessages';
import type { Chat } from './types';

/** Says why there is no conversation where one should stand, and asks for it again. */
export function ChatUnavailable({ chat }: { chat: Chat }) {
  const { t } = useTranslation();
  const { error, load } = useStore(historyOf(chat));
  const isEmpty = useStore(getMsgCache(chat.chatKey), ({ messages }) =>
    Object.values(messages).every(isLocal),
  );
  if (!error || load || !isEmpty) return null;

  const retry = () => {
    for (const request of [reloadHistory(chat), loadChatProfile(chat.chatKey, chat.isStory)]) {
      // What fails again is said again.
      request.catch(() => {});
    }
  };
  return (
    <View role="alert" style={[StyleSheet.absoluteFill, styles.notice]}>
      <Text style={styles.text}>
        {error instanceof ApiResponseError ? error.message : t("We can't reach Wexly right now.")}
      </Text>
      <WexlyButton text={t('Retry')} onPress={retry} />
    </View>
  );
}

const styles = ScaledSheet.create({
  notice: { alignItems: 'center', justifyContent: 'center', gap: 16, padding: 40, pointerEvents: 'box-none' },
  text: { color: 'rgba(255, 255, 255, 0.7)', fontSize: 14, lineHeight: 20, textAlign: 'center' },
});
