import History from 'lucide-react-native/icons/history';
import { type GestureResponderHandlers, Pressable, Text } from 'react-native';
import { useStore } from 'zustand';
import { useShallow } from 'zustand/shallow';
import { useTranslation } from '#/i18n/useTranslation';
import { AnimatedWrapper } from '#/interactive/overlays/AnimatedWrapper';
import {
  InteractiveCharacterDialogBoard,
  InteractiveNarration,
  StreamingText,
} from '#/interactive/overlays/boards';
import { InteractiveLoadingBox } from '#/interactive/overlays/InteractiveLoadingBox';
import { sceneText, useSceneLayout } from '#/interactive/overlays/look';
import type { Scene } from '#/interactive/scene/Scene';
import { currentSegment, currentTokens, shouldShowReviewEntry } from '#/interactive/scene/sceneState';
import { useLinger } from '#/lib/useLinger';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';

const REVIEW_FADE_MS = 360;

interface Props {
  scene: Scene;
  touches: GestureResponderHandlers;
  userName: string;
  nickname: string;
  faceUrl?: string;
}

/** What is being said: the user's line, the wait for the answer, and the answer segment by segment. */
export function Story({ scene, touches, userName, nickname, faceUrl }: Props) {
  const { narrationTop, dialogueTop } = useSceneLayout();
  const { userLinePhase, userLineText, isWaiting, phase, index, type, speaker } = useStore(
    scene.state,
    useShallow((state) => ({
      userLinePhase: state.userLinePhase,
      userLineText: state.userLineText,
      isWaiting: state.isWaitingForApi && state.userLinePhase === 'hidden',
      phase: state.segmentPhase,
      index: state.segmentIndex,
      type: currentSegment(state)?.type,
      speaker: currentSegment(state)?.speaker,
    })),
  );
  const text = <RevealedText scene={scene} touches={touches} />;

  return (
    <>
      <AnimatedWrapper phase={userLinePhase} style={[styles.place, { top: dialogueTop }]}>
        <InteractiveCharacterDialogBoard variant="user" speakerName={userName}>
          <StreamingText text={userLineText} touches={touches} />
        </InteractiveCharacterDialogBoard>
      </AnimatedWrapper>
      <AnimatedWrapper
        key={index}
        phase={phase}
        exitDelay={0}
        style={[styles.place, { top: type === 'dialog' ? dialogueTop : narrationTop }]}
      >
        {type === 'dialog' ? (
          <InteractiveCharacterDialogBoard
            speakerName={speaker || nickname}
            avatar={speaker === nickname ? faceUrl : undefined}
          >
            {text}
          </InteractiveCharacterDialogBoard>
        ) : (
          <InteractiveNarration>{text}</InteractiveNarration>
        )}
      </AnimatedWrapper>
      {isWaiting && <InteractiveLoadingBox characterName={nickname || 'TA'} />}
    </>
  );
}

/** All that a new token draws again. */
function RevealedText({ scene, touches }: Pick<Props, 'scene' | 'touches'>) {
  const text = useStore(scene.state, (state) =>
    currentTokens(state).slice(0, state.revealedTokenCount).join('').trimStart(),
  );
  return <StreamingText text={text} touches={touches} autoScroll />;
}

/** Stands over the right corner of the choices, or of the segment that waits for a tap. */
export function ReviewEntry({ scene }: { scene: Scene }) {
  const { t } = useTranslation();
  const { narrationTop, dialogueTop, choicesTop } = useSceneLayout();
  const isShown = useStore(scene.state, shouldShowReviewEntry);
  const top = useStore(scene.state, (state) => {
    if (state.choicesPhase !== 'hidden') return choicesTop(state.choices.length + 1);
    if (state.segmentPhase === 'hidden') return undefined;
    return currentSegment(state)?.type === 'dialog' ? dialogueTop : narrationTop;
  });
  const isDrawn = useLinger(isShown, REVIEW_FADE_MS);
  if (!isDrawn || top === undefined) return null;

  return (
    <AnimatedWrapper
      phase={isShown ? 'entering' : 'exiting'}
      duration={REVIEW_FADE_MS}
      exitDelay={0}
      exitDuration={REVIEW_FADE_MS}
      style={[styles.review, { top: top - s(32) }]}
    >
      <Pressable role="button" hitSlop={10} onPress={() => scene.startReview()} style={styles.reviewButton}>
        <Icon icon={History} size={s(20)} />
        <Text numberOfLines={1} style={styles.reviewText}>
          {t('Review dialogue')}
        </Text>
      </Pressable>
    </AnimatedWrapper>
  );
}

const styles = ScaledSheet.create({
  place: { position: 'absolute', left: 0, right: 0 },
  review: { position: 'absolute', right: 12 },
  reviewButton: {
    paddingHorizontal: 8,
    borderRadius: 12,
    backgroundColor: colors.shade,
    height: 24,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
  },
  reviewText: { ...sceneText.label, maxWidth: 112, color: 'rgba(255, 255, 255, 0.8)' },
});
