import type { ReactNode } from 'react';
import { Keyboard, KeyboardAvoidingView, Pressable, StyleSheet, Text, View } from 'react-native';
import { WarmGradient } from '#/ui/WarmGradient';

interface Props {
  title: string;
  minHeight: number;
  /** Stands above the title. */
  picture?: ReactNode;
  children: ReactNode;
}

/** The panel of the first chat's prompts; a tap beside its controls puts the keyboard away. */
export function PromptPanel({ title, minHeight, picture, children }: Props) {
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.screen}>
      <Pressable
        accessible={false}
        focusable={false}
        onPress={Keyboard.dismiss}
        style={StyleSheet.absoluteFill}
      />
      <View style={[styles.panel, { minHeight }]}>
        <WarmGradient style={styles.ground} />
        <Pressable accessible={false} focusable={false} onPress={Keyboard.dismiss} style={styles.content}>
          {picture}
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          {children}
        </Pressable>
      </View>
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  screen: { width: '100%', height: '100%', alignItems: 'center', justifyContent: 'center' },
  panel: { width: 311 },
  ground: { borderRadius: 12 },
  content: { flexGrow: 1, padding: 24, gap: 12, cursor: 'auto' },
  title: { fontSize: 17, fontWeight: '600', textAlign: 'center', color: 'white' },
});
