/*
 * Draws the egg smash as a full overlay: first an egg whose ears are pulled, then the reward. The
 * smash's store drives it: `open` shows the overlay, and `phase` with `result` picks the view.
 * Touches travel the other way, through the pull zone and the confirm button into the smash
 * object, so this code makes no draw itself. Positions come from one layout computed from the
 * window and the safe area, which both views share.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useStore } from 'zustand';
import { DAILY_EGG_SMASH_ACTIVITY_CODE, type DailyCampaignDrawResult } from '#/campaigns/campaignApi';
import { GlassButton } from '#/campaigns/GlassButton';
import { useTranslation } from '#/i18n/useTranslation';
import { loadAnimation } from '#/media/loadAnimation';
import { VectorAnimation } from '#/media/VectorAnimation';
import { useAppWindow } from '#/platform/drawing/appWindow';
import { Blur } from '#/platform/drawing/Blur';
import BaseModal from '#/ui/overlays/BaseModal';
import { s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import type { EggSmash, EggSmashPhase } from './eggSmash';
import { PullZone } from './PullZone';
import { createLayoutMetrics, type EggSmashLayoutMetrics, STAGE_ASPECT } from './smashLayout';

/** An egg with ears to pull, and what was in it. Only the result's button closes it. */
export function DailyEggSmashModal({ smash }: { smash: EggSmash }) {
  const { t } = useTranslation();
  // The reward needs both the 'result' phase and a result; with one of them missing the egg stays
  // on the stage.
  const { open, phase, result } = useStore(smash.store);
  const layout = createLayoutMetrics(useAppWindow(), useSafeAreaInsets());
  return (
    <BaseModal
      open={open}
      portalName={DAILY_EGG_SMASH_ACTIVITY_CODE}
      backgroundColor="transparent"
      aria-label={t('Daily Egg Smash')}
    >
      <Blur intensity={60} />
      <View style={[styles.stage, layout.stage]}>
        {phase === 'result' && result ? (
          <Reward result={result} layout={layout} onConfirm={smash.confirmClose} />
        ) : (
          <Egg smash={smash} phase={phase} layout={layout} />
        )}
      </View>
    </BaseModal>
  );
}

/**
 * Switches between two animations by phase and lays the instruction and the pull zone over them.
 * The zone is taken away while a draw is running, so no second pull can start from it.
 */
function Egg({
  smash,
  phase,
  layout: { at },
}: {
  smash: EggSmash;
  phase: EggSmashPhase;
  layout: EggSmashLayoutMetrics;
}) {
  const { t } = useTranslation();
  // Remembers that the phase has once left 'intro'. If the phase returns to 'intro', the appearing
  // animation is held at progress 1, its end, instead of letting the egg appear again. The memory
  // goes when the reward replaces this view.
  const [wasTouched, setTouched] = useState(false);
  // Set during rendering, so React renders again at once, before the children. The `!wasTouched`
  // test is what keeps this from looping.
  if (phase !== 'intro' && !wasTouched) setTouched(true);
  // The first touch must not find an empty stage.
  useEffect(() => void loadAnimation('EggSmashProcessAnimation').catch(() => {}), []);
  return (
    <>
      <VectorAnimation
        source={phase === 'intro' ? 'EggSmashAppearAnimation' : 'EggSmashProcessAnimation'}
        progress={phase === 'intro' && wasTouched ? 1 : undefined}
        style={styles.canvas}
      />
      <View style={[styles.copy, styles.overEars, { height: at(250), width: at(229) }]}>
        <Text style={styles.instruction}>
          {t('Tap and hold the bunny ears, then pull up to reveal your Easter surprise!')}
        </Text>
      </View>
      {phase !== 'drawing' && (
        <PullZone
          smash={smash}
          style={{ position: 'absolute', top: at(250), width: at(300), height: at(350) }}
        />
      )}
    </>
  );
}

interface RewardProps {
  result: DailyCampaignDrawResult;
  layout: EggSmashLayoutMetrics;
  onConfirm: () => void;
}

/**
 * Shows the reward's animation, texts and button. The button is disabled and dimmed until the
 * animation reports its end, so the reveal can't be cut short by a tap; if `onEnd` never came, the
 * button would stay locked.
 */
function Reward({ result, layout: { at, resultButtonTop }, onConfirm }: RewardProps) {
  const { t } = useTranslation();
  const [isPlayed, setPlayed] = useState(false);
  // Other or missing reward types are shown as lucky eggs, so a new type needs its own case here.
  const isGems = result.reward_type === 'red_gem';
  // A missing quantity is shown as 0 rather than leaving a hole in the sentence.
  const amount = String(result.reward_quantity ?? 0);
  return (
    <>
      <VectorAnimation
        source={isGems ? 'GemResultAnimation' : 'EggResultAnimation'}
        onEnd={() => setPlayed(true)}
        style={styles.canvas}
      />
      <View style={[styles.copy, { top: at(isGems ? 207 : 182), width: at(287) }]}>
        <Text style={styles.title}>
          {isGems
            ? t("Look who's rich! Gem x{{amount}}!", { amount })
            : t('Egg-cellent pull!\nLucky Easter Egg x{{amount}}!', { amount })}
        </Text>
        <Text style={styles.text}>
          {isGems
            ? t("You're insanely lucky! Feel free to spend them anywhere you can on the platform!")
            : t(
                'You can gift them to any character in the chat interface and increase your Relationship Level.',
              )}
        </Text>
      </View>
      <GlassButton
        label={t('Got it')}
        disabled={!isPlayed}
        onPress={onConfirm}
        style={{ position: 'absolute', top: resultButtonTop, opacity: isPlayed ? 1 : 0.45 }}
      />
    </>
  );
}

/**
 * The canvas takes its height from the stage's width through the aspect ratio, while the texts are
 * placed with `at`; both must follow the same proportions or texts and pictures drift apart. The
 * copy ignores touches, so it can't block the pull zone where they overlap.
 */
const styles = StyleSheet.create({
  stage: { position: 'absolute', alignItems: 'center', overflow: 'hidden' },
  canvas: { position: 'absolute', top: 0, width: '100%', aspectRatio: STAGE_ASPECT },
  copy: { position: 'absolute', pointerEvents: 'none' },
  // However long it is in a language, it ends above them.
  overEars: { top: 0, justifyContent: 'flex-end' },
  instruction: { ...textStyles.large, textAlign: 'center', userSelect: 'none' },
  title: { ...textStyles.title, fontSize: 20, textAlign: 'center' },
  text: { ...textStyles.secondary, fontSize: s(14), marginTop: s(16), textAlign: 'center' },
});
