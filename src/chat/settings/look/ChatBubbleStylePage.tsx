import { useState } from 'react';
import { Pressable, Text, View } from 'react-native';
import { useChatPersistStore } from '#/account/useChatPersistStore';
import { ChosenMark } from '#/chat/settings/frame/ChosenMark';
import { SettingPage } from '#/chat/settings/frame/SettingPage';
import { useTranslation } from '#/i18n/useTranslation';
import type { ChatStackParamList, StackScreenProps } from '#/navigation/routeTypes';
import { isBlackColor, isWhiteColor } from '#/ui/theme/colorMath';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { showToast } from '#/ui/toasts/showToast';

const BLACK = '#000000';
const WHITE = '#FFFFFFCC';

/** The colour of the bubbles in all chats. */
export function ChatBubbleStylePage({
  route,
  navigation,
}: StackScreenProps<ChatStackParamList, 'ChatBubbleStyle'>) {
  const { t } = useTranslation();
  const ownColor = route.params?.imgPrimaryColor ?? '';
  const { chatBubbleColor, setChatBubbleColor } = useChatPersistStore();
  const [selection, setSelection] = useState(chatBubbleColor || ownColor);

  function done() {
    // No colour at all: then every chat takes its own character's.
    setChatBubbleColor(selection === ownColor ? '' : selection);
    showToast({ type: 'success', text2: t('Save success') });
    navigation.goBack();
  }

  const card = (color: string) => ({
    color,
    selected: selection === color,
    onSave: () => setSelection(color),
  });
  return (
    <SettingPage title={t('Chat Bubble Style')} action={{ text: t('Done'), onPress: done }}>
      <View role="radiogroup" aria-label={t('Chat Bubble Style')} style={styles.grid}>
        <BubbleStyle title={t('Theme Color')} {...card(ownColor)} />
        <BubbleStyle title={t('Black')} {...card(BLACK)} />
        <BubbleStyle title={t('White')} {...card(WHITE)} />
      </View>
    </SettingPage>
  );
}

interface CardProps {
  color: string;
  title: string;
  selected: boolean;
  onSave: () => void;
}

const filledWith = (color: string) => ({
  backgroundColor: color || undefined,
  color: isWhiteColor(color) ? BLACK : '#FFFFFF',
});

function BubbleStyle({ color, title, selected, onSave }: CardProps) {
  const { t } = useTranslation();
  return (
    <Pressable role="radio" aria-label={title} aria-checked={selected} onPress={onSave} style={styles.card}>
      <View style={styles.titleRow}>
        <View style={[styles.square, { backgroundColor: color || undefined }]} />
        <Text style={styles.title}>{title}</Text>
      </View>
      <View style={[styles.preview, selected && styles.selected]}>
        <Text style={[styles.bubble, styles.own, filledWith(isBlackColor(color) ? color : WHITE)]}>
          {t('hi')}
        </Text>
        <Text android_hyphenationFrequency="normal" style={[styles.bubble, filledWith(color)]}>
          {t('hello')}
        </Text>
        {selected && <ChosenMark size={s(16)} style={styles.mark} />}
      </View>
    </Pressable>
  );
}

const styles = ScaledSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 20, padding: 16 },
  card: { width: '48%', gap: 10 },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  square: { width: 16, height: 16, borderRadius: 4 },
  title: { ...textStyles.body, flexShrink: 1 },
  preview: {
    minHeight: 120,
    alignItems: 'flex-start',
    justifyContent: 'center',
    gap: 12,
    padding: 12,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: 'transparent',
    backgroundColor: 'rgba(0, 0, 0, 0.2)',
  },
  selected: { borderColor: '#FF6200' },
  bubble: { paddingHorizontal: 16, paddingVertical: 8, borderRadius: 12, fontSize: 14 },
  own: { alignSelf: 'flex-end' },
  mark: { position: 'absolute', right: 8, bottom: 8 },
});
