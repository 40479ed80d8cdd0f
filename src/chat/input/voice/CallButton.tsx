import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import useSWR from 'swr';
import { useStore } from 'zustand';
import type { ChatInput } from '#/chat/input/createChatInput';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import type { ChatStackParamList, StackNavigation } from '#/navigation/routeTypes';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { useGuideTurn } from '#/ui/overlays/useGuideTurn';
import { useScreenFocus } from '#/ui/useScreenFocus';
import { onceInActivity } from '#/voice/call/activity';
import { type CardContent, VoiceCallCard } from '#/voice/call/VoiceCallCard';
import { VoiceCallEntry } from '#/voice/call/VoiceCallEntry';
import { getVoiceCallStatus, type VoiceCallStatus, voiceCallStatusKey } from '#/voice/call/voiceCallApi';

interface Props {
  characterId: string;
  input: ChatInput;
  onAnyAction: () => void;
}

/** The way from a chat into a call, with the cards before and after it. */
export function CallButton(props: Props) {
  const { characterId } = props;
  const isStory = useStore(getChatPreloadCache(characterId), (state) => state.isStory);
  const isInFront = useScreenFocus();
  // Asked anew whenever the chat comes to the front.
  const { data: status } = useSWR(
    !isStory && isInFront && voiceCallStatusKey(characterId),
    () => getVoiceCallStatus(characterId),
    { keepPreviousData: true },
  );
  return status && !isStory ? <ButtonAndCard {...props} status={status} /> : null;
}

function ButtonAndCard({ characterId, input, onAnyAction, status }: Props & { status: VoiceCallStatus }) {
  const navigation = useNavigation<StackNavigation<ChatStackParamList>>();
  const dismissToken = useStore(input, (state) => state.externalDismissToken);
  const [card, setCard] = useState<{ content: CardContent; open: boolean }>({
    content: { kind: 'first_call' },
    open: false,
  });
  const close = () => setCard({ ...card, open: false });
  useEffect(
    () =>
      AppEventEmitter.addListener(
        'VOICE_CALL_END_RESULT',
        ({ characterId: called, isFirstCallToday, callId }) => {
          if (called === characterId && isFirstCallToday)
            setCard({ content: { kind: 'call_ended', callId }, open: true });
        },
      ),
    [characterId],
  );
  const isOpen = useGuideTurn(card.open, 'question');
  useEffect(() => {
    if (!isOpen) return;
    AppEventEmitter.emit('VOICE_CALL_MODAL_OPEN', true);
    return () => void AppEventEmitter.emit('VOICE_CALL_MODAL_OPEN', false);
  }, [isOpen]);

  function openVoiceCall() {
    close();
    navigation.navigate('VoiceCall', { characterId });
  }

  function press() {
    onAnyAction();
    if (onceInActivity('first_click', status)) setCard({ content: { kind: 'first_call' }, open: true });
    else openVoiceCall();
  }

  return (
    <>
      {status.can_call && (
        <VoiceCallEntry status={status} onPress={press} externalDismissToken={dismissToken} />
      )}
      <VoiceCallCard
        content={card.content}
        open={isOpen}
        status={status}
        onCall={openVoiceCall}
        onClose={close}
      />
    </>
  );
}
