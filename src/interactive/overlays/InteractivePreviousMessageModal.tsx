import { LinearGradient } from 'expo-linear-gradient';
import X from 'lucide-react-native/icons/x';
import { useRef } from 'react';
import { type GestureResponderEvent, Pressable, ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '#/i18n/useTranslation';
import type { ParsedMessage } from '#/interactive/script/types';
import { withFallback } from '#/platform/drawing/fonts';
import { IconButton } from '#/ui/controls/IconButton';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { useBackHandler } from '#/ui/useBackHandler';
import { sceneText } from './look';

const DOUBLE_TAP_MS = 300;
const DOUBLE_TAP_DISTANCE = 24;
const sideways = { start: { x: 0, y: 0 }, end: { x: 1, y: 0 } };

/** "Previously On...": the message from which the story goes on. */
export function InteractivePreviousMessageModal({
  recap,
  onContinue,
}: {
  recap: ParsedMessage;
  onContinue: () => void;
}) {
  const { t } = useTranslation();
  const { top, bottom } = useSafeAreaInsets();
  const lastTap = useRef<{ time: number; x: number; y: number }>(undefined);
  useBackHandler(true, onContinue);

  function onResponderRelease({ nativeEvent: { pageX: x, pageY: y } }: GestureResponderEvent) {
    const last = lastTap.current;
    const time = Date.now();
    const isDouble =
      last &&
      time - last.time <= DOUBLE_TAP_MS &&
      Math.max(Math.abs(x - last.x), Math.abs(y - last.y)) <= DOUBLE_TAP_DISTANCE;
    lastTap.current = isDouble ? undefined : { time, x, y };
    if (isDouble) onContinue();
  }
  const taps = { onStartShouldSetResponder: () => true, onResponderRelease };

  return (
    <View {...taps} style={[styles.scrim, { paddingTop: top + s(8), paddingBottom: bottom + s(24) }]}>
      <IconButton icon={X} label={t('Close')} onPress={onContinue} style={styles.close} />
      <Text role="heading" style={styles.title}>
        {t('Previously On...')}
      </Text>
      <LinearGradient {...sideways} colors={['#C86A6100', '#C86A61', '#C86A6100']} style={styles.rule} />
      <ScrollView
        tabIndex={0}
        bounces={false}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.grow}
      >
        <View {...taps} style={styles.story}>
          {recap.segments.map(({ type, speaker, content }, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: segments have only their order
            <View key={index} style={type === 'dialogue' && styles.card}>
              {!!speaker && <Text style={styles.speaker}>{speaker.toUpperCase()}</Text>}
              <Text style={type === 'dialogue' ? styles.line : styles.narration}>{content}</Text>
            </View>
          ))}
          {recap.choices.map(({ key, content }) => (
            <Text key={key + content} style={styles.chip}>{`${key}. ${content}`}</Text>
          ))}
        </View>
      </ScrollView>
      <Pressable role="button" onPress={onContinue}>
        <LinearGradient
          colors={['#C86A61', '#A1514B']}
          start={{ x: 0, y: 0 }}
          end={{ x: 1, y: 1 }}
          style={styles.button}
        >
          <Text style={styles.buttonText}>{t('Continue')}</Text>
        </LinearGradient>
      </Pressable>
    </View>
  );
}

const styles = ScaledSheet.create({
  scrim: { position: 'absolute', inset: 0, paddingHorizontal: 20, backgroundColor: 'rgba(0, 0, 0, 0.92)' },
  close: { alignSelf: 'flex-end' },
  title: {
    fontFamily: withFallback('Inter_Black_Italic'),
    fontSize: 24,
    lineHeight: 44,
    textAlign: 'center',
    color: colors.text,
  },
  rule: { alignSelf: 'center', width: 218, height: 2, marginBottom: 6 },
  grow: { flexGrow: 1 },
  story: { flexGrow: 1, gap: 12, paddingVertical: 16 },
  card: { gap: 4, padding: 12, borderRadius: 12, backgroundColor: colors.surfaceHigh },
  speaker: { ...textStyles.caption, letterSpacing: 1, color: colors.accentLight },
  line: sceneText.story,
  narration: { ...sceneText.story, color: colors.textSecondary },
  chip: {
    ...textStyles.secondary,
    alignSelf: 'flex-start',
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderRadius: 18,
    borderWidth: 1,
    borderColor: colors.outline,
  },
  button: { height: 48, marginTop: 12, alignItems: 'center', justifyContent: 'center', borderRadius: 24 },
  buttonText: textStyles.heading,
});
