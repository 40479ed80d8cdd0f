import { LegendList, type LegendListRef } from '@legendapp/list/react-native';
import { Image } from 'expo-image';
import MessagesSquare from 'lucide-react-native/icons/messages-square';
import { useEffect, useRef, useState } from 'react';
import { Text, View } from 'react-native';
import { useStore } from 'zustand';
import { AboveKeyboard } from '#/chat/page/AboveKeyboard';
import { SettingPage } from '#/chat/settings/frame/SettingPage';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { useTranslation } from '#/i18n/useTranslation';
import type { ChatStackParamList, StackScreenProps } from '#/navigation/routeTypes';
import { useKeyboard } from '#/platform/keyboard/useKeyboard';
import { Icon } from '#/ui/icons/Icon';
import { EmptyState } from '#/ui/loading/EmptyState';
import { Loading } from '#/ui/loading/Loading';
import { Unreachable } from '#/ui/loading/Unreachable';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { ChatListItem } from './ChatListItem';
import { useSaveAndRestart } from './useSaveAndRestart';

/** Every conversation with a character: the open one, and those that were put away for a new one. */
export function SavedChat({ route, navigation }: StackScreenProps<ChatStackParamList, 'SavedChat'>) {
  const { t } = useTranslation();
  const { characterId } = route.params;
  const { nickname, faceUrl, isStory } = useStore(getChatPreloadCache(characterId));
  const name = nickname ?? '';
  const saved = useSaveAndRestart(characterId, isStory);
  const list = useRef<LegendListRef>(null);
  const [renamed, setRenamed] = useState<number>();
  const isTyping = useKeyboard().keyboardHeight > 0;

  // The keyboard takes the lower half of the list.
  useEffect(() => {
    if (isTyping && renamed !== undefined) list.current?.scrollToIndex({ index: renamed, animated: true });
  }, [isTyping, renamed]);

  async function goOnWith(id: string) {
    if (!(await saved.switchSavedAndRestartChat(id)) || !navigation.isFocused()) return;
    useChatStore.getState().setDrawerOpen(false);
    navigation.popTo('ChatDetailPage', { characterId }, { merge: true });
  }

  function content() {
    if (saved.conversations.length > 0) {
      return (
        <LegendList
          ref={list}
          data={saved.conversations}
          keyExtractor={(item) => item.conversation_id}
          renderItem={({ item, index }) => (
            <ChatListItem
              item={item}
              characterName={name}
              isLoading={saved.isloading}
              onFocus={() => setRenamed(index)}
              onContinue={() => goOnWith(item.conversation_id)}
              onRename={(title) => saved.renameSavedAndRestartChat(item.conversation_id, title)}
              onDelete={() => saved.deleteSavedAndRestartChat(item.conversation_id)}
            />
          )}
          extraData={saved.isloading}
          recycleItems={false}
          estimatedItemSize={270}
          keyboardShouldPersistTaps="handled"
          style={styles.list}
          contentContainerStyle={styles.rows}
        />
      );
    }
    return (
      <View style={styles.middle}>
        {saved.isListLoading ? (
          <Loading size={28} />
        ) : saved.hasListFailed ? (
          <Unreachable onRetry={saved.reloadList} />
        ) : (
          <EmptyState
            picture={<Icon icon={MessagesSquare} size={90} color={colors.outline} />}
            text={t("There's no conversations with xx in your history.", { name })}
          />
        )}
      </View>
    );
  }

  return (
    <AboveKeyboard>
      <SettingPage title={t('Saved Chats')}>
        <View style={styles.partner}>
          <Text numberOfLines={1} style={styles.name}>
            {t('Your conversations with xx.', { name })}
          </Text>
          <Image source={faceUrl} alt="" style={styles.face} />
        </View>
        {content()}
      </SettingPage>
    </AboveKeyboard>
  );
}

const styles = ScaledSheet.create({
  partner: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6, paddingBottom: 4 },
  name: { ...textStyles.caption, maxWidth: 240 },
  face: { width: 20, height: 20, borderRadius: 10 },
  list: { flex: 1 },
  rows: { paddingBottom: 70 },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
