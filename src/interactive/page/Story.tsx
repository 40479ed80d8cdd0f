import type { GestureResponderHandlers } from 'react-native';
import { useStore } from 'zustand';
import { useShallow } from 'zustand/shallow';
import { AnimatedWrapper } from '#/interactive/overlays/AnimatedWrapper';
import {
  InteractiveCharacterDialogBoard,
  InteractiveNarration,
  StreamingText,
} from '#/interactive/overlays/boards';
import { InteractiveLoadingBox } from '#/interactive/overlays/InteractiveLoadingBox';
import { useSceneLayout } from '#/interactive/overlays/look';
import { ReviewEntry } from '#/interactive/overlays/ReviewEntry';
import type { Scene } from '#/interactive/scene/Scene';
import { currentSegment, currentTokens } from '#/interactive/scene/sceneState';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';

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
        <ReviewEntry scene={scene} />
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

const styles = ScaledSheet.create({ place: { position: 'absolute', left: 0, right: 0 } });
