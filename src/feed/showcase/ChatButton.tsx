import { Pressable, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '#/i18n/useTranslation';
import { VerticalGradient } from '#/platform/drawing/VerticalGradient';
import { useKeyboard } from '#/platform/keyboard/useKeyboard';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { TAB_BAR_HEIGHT } from '#/ui/theme/tabBarMetrics';
import { textStyles } from '#/ui/theme/textStyles';

interface Props {
  isRaised: boolean;
  /** Tells how far the row's upper edge is above the feed's lower one. */
  onTopInset: (inset: number) => void;
  onPress: () => void;
}

/** The way into the chat with the character on the screen. */
export function ChatButton({ isRaised, onTopInset, onPress }: Props) {
  const { t } = useTranslation();
  // The tab bar and the bottom inset lie below the feed.
  const below = TAB_BAR_HEIGHT + useSafeAreaInsets().bottom;
  const lift = Math.max(0, useKeyboard().keyboardHeight - below);
  return (
    <View
      onLayout={({ nativeEvent: { layout } }) => layout.height > 0 && onTopInset(Math.round(layout.height))}
      style={[styles.row, { paddingBottom: lift }]}
    >
      {isRaised && (
        <View style={styles.shade}>
          <VerticalGradient colors={['transparent', 'rgba(0, 0, 0, 0.6)']} locations={[0, 1]} />
        </View>
      )}
      <Pressable
        role="button"
        onPress={onPress}
        style={({ pressed }) => [styles.pill, pressed && styles.pressed]}
      >
        <Text numberOfLines={1} style={styles.label}>
          {t('Let Your Story Begin')}
        </Text>
      </Pressable>
    </View>
  );
}

const styles = ScaledSheet.create({
  row: { position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'box-none' },
  shade: { position: 'absolute', left: 0, right: 0, top: -120, height: 120, pointerEvents: 'none' },
  pill: {
    height: 44,
    margin: 12,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    borderWidth: 1,
    borderColor: colors.outline,
    // Dense: while a card is swiped, its texts pass behind.
    backgroundColor: 'rgba(72, 64, 68, 0.85)',
  },
  pressed: { opacity: 0.7 },
  label: { ...textStyles.label, fontWeight: '600' },
});
