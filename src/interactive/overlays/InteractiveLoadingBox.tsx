import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { AnimatedWrapper } from './AnimatedWrapper';
import { GradientFrame } from './GradientFrame';
import { sceneText } from './look';

const INTERACTIVE_LOADING_MESSAGES = [
  i18nKey('Connecting'),
  i18nKey('Loading'),
  i18nKey('Almost there'),
  i18nKey('One moment'),
  i18nKey('Just a second'),
  i18nKey('Getting ready'),
  i18nKey('Typing'),
  i18nKey('{{name}} is getting ready to reply'),
  i18nKey('{{name}} is typing… maybe deleting'),
  i18nKey('Getting ready'),
  i18nKey('Just a moment'),
  i18nKey('On the way'),
  i18nKey('In progress'),
  i18nKey('Coming up'),
];

/** A message types itself, waits with dots and deletes itself: what is shown, and for how long. */
function stepsOf(message: string): [text: string, ms: number][] {
  const steps = (length: number, step: (index: number) => [string, number]) =>
    Array.from({ length }, (_, index) => step(index));
  return [
    ...steps(message.length, (typed) => [message.slice(0, typed), 50]),
    ...steps(12, (beat) => [message + '.'.repeat((beat % 3) + 1), 300]),
    ...steps(message.length, (deleted) => [message.slice(0, message.length - deleted), 30]),
  ];
}

/** Fills the wait for a round. */
export function InteractiveLoadingBox({ characterName }: { characterName: string }) {
  const { t } = useTranslation();
  const [{ index, step }, setPlace] = useState({ index: 0, step: 0 });
  const message = t(INTERACTIVE_LOADING_MESSAGES[index % INTERACTIVE_LOADING_MESSAGES.length]!, {
    name: characterName,
  });
  const steps = stepsOf(message);
  const [typed, ms] = steps[step] ?? ['', 0];
  const isLast = step >= steps.length - 1;

  useEffect(() => {
    const timer = setTimeout(
      () => setPlace(isLast ? { index: index + 1, step: 0 } : { index, step: step + 1 }),
      ms,
    );
    return () => clearTimeout(timer);
  }, [index, step, isLast, ms]);

  return (
    <AnimatedWrapper phase="entering" style={styles.layer}>
      <GradientFrame>
        <View role="progressbar" aria-label={message}>
          {/* Holds the width, so that the typed text stays put. */}
          <Text style={[styles.text, styles.room]}>{`${message}...`}</Text>
          <Text style={[styles.text, styles.typed]}>{typed}</Text>
        </View>
      </GradientFrame>
    </AnimatedWrapper>
  );
}

const styles = ScaledSheet.create({
  layer: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  text: sceneText.label,
  room: { opacity: 0 },
  typed: { position: 'absolute', top: 0, left: 0, right: -2 },
});
