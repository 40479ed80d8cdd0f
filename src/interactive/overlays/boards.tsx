import { Image } from 'expo-image';
import { type ReactNode, useRef } from 'react';
import { type GestureResponderHandlers, ScrollView, StyleSheet, Text, View } from 'react-native';
import { VerticalGradient } from '#/platform/drawing/VerticalGradient';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { sceneText } from './look';

interface StreamingTextProps {
  text: string;
  /** The scene's. Taken inside the scroll area, a touch can still become a scroll. */
  touches: GestureResponderHandlers;
  autoScroll?: boolean;
}

/** A text that may grow; `autoScroll` keeps its end in view. */
export function StreamingText({ text, touches, autoScroll }: StreamingTextProps) {
  const area = useRef<ScrollView>(null);
  return (
    <ScrollView
      ref={area}
      tabIndex={0}
      showsVerticalScrollIndicator={false}
      onContentSizeChange={() => autoScroll && area.current?.scrollToEnd()}
    >
      <View {...touches}>
        <Text style={styles.text}>{text}</Text>
      </View>
    </ScrollView>
  );
}

const BAND = 'rgba(0, 0, 0, 0.6)';

export function InteractiveNarration({ children }: { children: ReactNode }) {
  return (
    <View testID="narration" style={styles.band}>
      <VerticalGradient
        colors={['transparent', BAND, BAND, 'transparent']}
        locations={[0, 0.132, 0.868, 1]}
      />
      <View style={styles.narration}>{children}</View>
    </View>
  );
}

interface BoardProps {
  speakerName: string;
  avatar?: string;
  variant?: 'character' | 'user';
  children: ReactNode;
}

export function InteractiveCharacterDialogBoard({
  speakerName,
  avatar,
  variant = 'character',
  children,
}: BoardProps) {
  const isUser = variant === 'user';
  return (
    <View testID={`${variant} line`} style={styles.board}>
      <View style={[styles.header, isUser && styles.userHeader]}>
        {!!avatar && <Image source={avatar} style={styles.avatar} />}
        <Text numberOfLines={1} style={styles.name}>
          {isUser ? speakerName : `${speakerName}：`}
        </Text>
      </View>
      <View style={[styles.separator, { height: StyleSheet.hairlineWidth }]} />
      <View style={styles.line}>{children}</View>
    </View>
  );
}

const styles = ScaledSheet.create({
  text: { ...sceneText.story, paddingHorizontal: 20 },
  band: { height: 132, justifyContent: 'center' },
  narration: { height: 96 },
  board: { height: 150, backgroundColor: colors.shadeMedium },
  header: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 20, paddingTop: 10 },
  userHeader: { justifyContent: 'flex-end' },
  avatar: { width: 24, height: 24, borderRadius: 12 },
  name: { ...sceneText.label, flexShrink: 1 },
  separator: { marginHorizontal: 20, marginTop: 6, backgroundColor: colors.outline },
  line: { height: 100, paddingTop: 4 },
});
