import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useKeyboard } from '#/platform/keyboard/useKeyboard';
import { colors } from '#/ui/theme/colors';
import { WarmGradient } from '#/ui/theme/WarmGradient';

interface Props {
  title: string;
  minHeight: number;
  /** Stands above the title. */
  picture?: ReactNode;
  children: ReactNode;
}

/** The panel of the first chat's prompts. It scrolls only where the keyboard leaves too little room. */
export function PromptPanel({ title, minHeight, picture, children }: Props) {
  return (
    <View style={[styles.screen, { paddingBottom: useKeyboard().keyboardHeight }]}>
      {/* A tap beside the controls puts the keyboard away. */}
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.center}>
        <View style={[styles.panel, { minHeight }]}>
          <WarmGradient style={styles.ground} />
          {picture}
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          {children}
        </View>
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { width: '100%', height: '100%' },
  center: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  panel: { width: 311, padding: 24, gap: 12 },
  ground: { borderRadius: 12 },
  title: { fontSize: 17, fontWeight: '600', textAlign: 'center', color: colors.text },
});
