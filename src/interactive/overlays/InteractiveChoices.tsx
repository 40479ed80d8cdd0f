import { type GestureResponderEvent, Pressable, Text, View } from 'react-native';
import { useStore } from 'zustand';
import { useShallow } from 'zustand/shallow';
import { useTranslation } from '#/i18n/useTranslation';
import type { Scene } from '#/interactive/scene/Scene';
import {
  CHOICE_STAGGER_MS,
  EXIT_DELAY_MS,
  EXIT_FADE_MS,
  PICKED_DELAY_MS,
  UNPICKED_FADE_MS,
} from '#/interactive/scene/sceneState';
import { letterAt } from '#/interactive/script/RealtimeStreamParser';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { AnimatedWrapper } from './AnimatedWrapper';
import { GradientFrame } from './GradientFrame';
import { BOARD_HEIGHT, STRIP_GAP, STRIP_HEIGHT, sceneText, useSceneLayout } from './look';
import { ReviewEntry } from './ReviewEntry';

/** So that four choices fit on a small phone. */
const MOST_LINES = 5;

/** The choices that end a round, and after them the entry for a line of one's own. */
export function InteractiveChoices({
  scene,
  onTap,
}: {
  scene: Scene;
  onTap: (event: GestureResponderEvent) => void;
}) {
  const { t } = useTranslation();
  const { dialogueTop, middle } = useSceneLayout();
  const { choices, phase, selection, canPick } = useStore(
    scene.state,
    useShallow((state) => ({
      choices: state.choices,
      phase: state.choicesPhase,
      selection: state.selection,
      canPick: state.canPick,
    })),
  );
  if (phase === 'hidden') return null;

  const labels = [...choices.map(({ content }) => content), `${t('Enter a message')}...`];
  /** The farther a choice is from the board that will show it, the longer it fades. */
  function pickedFadeMs(index: number): number {
    const centre = middle + (index - (labels.length - 1) / 2) * (STRIP_HEIGHT + STRIP_GAP);
    return Math.max(EXIT_FADE_MS, 100 + Math.round(3 * Math.abs(dialogueTop + BOARD_HEIGHT / 2 - centre)));
  }

  return (
    <View style={styles.layer}>
      <View style={styles.list}>
        {labels.map((label, index) => (
          <AnimatedWrapper
            key={letterAt(index)}
            phase={phase}
            enterDelay={index * CHOICE_STAGGER_MS}
            exitDelay={selection === index ? PICKED_DELAY_MS : EXIT_DELAY_MS}
            exitDuration={selection === index ? pickedFadeMs(index) : UNPICKED_FADE_MS}
          >
            <Pressable
              role="button"
              style={!canPick && styles.untouched}
              onPress={(event) => {
                onTap(event);
                scene.pick(index === labels.length - 1 ? 'custom' : index, pickedFadeMs(index));
              }}
            >
              <GradientFrame>
                <Text numberOfLines={MOST_LINES} style={styles.label}>
                  {labels.length > 1 ? `${letterAt(index)}. ${label}` : label}
                </Text>
              </GradientFrame>
            </Pressable>
          </AnimatedWrapper>
        ))}
        <ReviewEntry scene={scene} />
      </View>
    </View>
  );
}

const styles = ScaledSheet.create({
  layer: { position: 'absolute', inset: 0, justifyContent: 'center', pointerEvents: 'box-none' },
  list: { alignItems: 'center', gap: 16, pointerEvents: 'box-none' },
  untouched: { pointerEvents: 'none' },
  label: sceneText.label,
});
