import { type ReactNode, useEffect } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelectionBarHeight } from '#/chatdata/state/selection';
import { useTranslation } from '#/i18n/useTranslation';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

export const SELECTION_COLOR = '#FF6200';

/** Stands at the bottom of the chat, which makes room for it: the last message can still be ticked. */
export function SelectionPanel({ isClear = false, children }: { isClear?: boolean; children: ReactNode }) {
  const { bottom } = useSafeAreaInsets();
  useEffect(() => () => useSelectionBarHeight.setState(0), []);
  return (
    <View
      // The conversation keeps the inset free already.
      onLayout={({ nativeEvent }) => useSelectionBarHeight.setState(nativeEvent.layout.height - bottom)}
      style={[styles.panel, !isClear && styles.dark, { paddingBottom: bottom + s(12) }]}
    >
      {children}
    </View>
  );
}

export function SelectedCount({ count, isDim = false }: { count: number; isDim?: boolean }) {
  const { t } = useTranslation();
  return (
    <Text aria-live="polite" style={styles.text}>
      <Text style={{ color: isDim ? colors.textDisabled : SELECTION_COLOR }}>{count}</Text>{' '}
      {t('messages have been selected')}
    </Text>
  );
}

const styles = ScaledSheet.create({
  panel: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    zIndex: 1000,
    paddingTop: 12,
    paddingHorizontal: 16,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
  },
  // Dense enough to be read on any picture: a phone blurs nothing here.
  dark: { backgroundColor: 'rgba(0, 0, 0, 0.8)' },
  text: { ...textStyles.body, flexShrink: 1 },
});
