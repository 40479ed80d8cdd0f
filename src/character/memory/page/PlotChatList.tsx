import { useRef } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { RoundPicture } from '#/character/RoundPicture';
import { CHAT_BAR_HEIGHT } from '#/chat/input/AppChatBar';
import { replaceCharIntroductionPlaceHolders } from '#/chat/text/replaceCharIntroductionPlaceHolders';
import { MessageRenderer } from '#/chat/view/words/MessageRenderer';
import type { ChatMessage } from '#/chatdata/types';
import { useTranslation } from '#/i18n/useTranslation';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { useHandlePlotPage } from './useHandlePlotPage';
import type { LoadedMemory } from './useMemory';

const NEAR_THE_END = 20;

export function PlotChatList({ plot, character, creator }: LoadedMemory) {
  const { t } = useTranslation();
  const { shown, isAllShown, isLoading, showMore } = useHandlePlotPage(plot?.messages);

  // Sizes count too: messages that don't fill the window can't be scrolled.
  const view = useRef({ offset: 0, height: 0, contentHeight: Infinity });
  function note(change: Partial<typeof view.current>) {
    view.current = { ...view.current, ...change };
    const { offset, height, contentHeight } = view.current;
    if (offset + height >= contentHeight - NEAR_THE_END) showMore();
  }

  return (
    <ScrollView
      tabIndex={0}
      onScroll={({ nativeEvent }) => note({ offset: nativeEvent.contentOffset.y })}
      onLayout={({ nativeEvent }) => note({ height: nativeEvent.layout.height })}
      onContentSizeChange={(_, contentHeight) => note({ contentHeight })}
      scrollEventThrottle={16}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={[styles.column, { paddingBottom: CHAT_BAR_HEIGHT }]}
    >
      {shown.map((message, index) => (
        <Row
          // biome-ignore lint/suspicious/noArrayIndexKey: the list only grows, and two messages may share a number
          key={`${message.sequence}-${index}`}
          message={message}
          characterName={character?.nickname}
          face={message.sender_type === 'character' ? character?.face_url : creator?.avatar_url}
        />
      ))}
      <Text style={styles.status}>
        {isLoading && `${t('Loading')}...`}
        {isAllShown && t('All messages displayed')}
      </Text>
    </ScrollView>
  );
}

interface RowProps {
  message: ChatMessage;
  characterName?: string;
  face?: string;
}

function Row({ message, characterName = '', face }: RowProps) {
  const isCharacter = message.sender_type === 'character';
  return (
    <View style={[styles.row, !isCharacter && styles.mirrored]}>
      <RoundPicture address={face} size={32} />
      <View style={[styles.bubble, isCharacter ? styles.dark : styles.light]}>
        <MessageRenderer
          text={replaceCharIntroductionPlaceHolders(message.content ?? '', characterName)}
          textNormalColor={isCharacter ? '#ffffff99' : '#000000'}
          textHighlightColor={isCharacter ? '#ffffff' : '#000000'}
        />
      </View>
    </View>
  );
}

const styles = ScaledSheet.create({
  column: { gap: 12, paddingHorizontal: 12, paddingTop: 12 },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  mirrored: { flexDirection: 'row-reverse' },
  bubble: { maxWidth: '80%', flexShrink: 1, paddingHorizontal: 12, paddingVertical: 10, borderRadius: 14 },
  dark: { borderTopLeftRadius: 4, backgroundColor: 'rgba(0, 0, 0, 0.7)' },
  light: { borderTopRightRadius: 4, backgroundColor: 'rgba(255, 255, 255, 0.9)' },
  status: { ...textStyles.caption, height: 18, textAlign: 'center', color: colors.textSecondary },
});
