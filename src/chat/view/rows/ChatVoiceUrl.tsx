import { useChatColors } from '#/chat/view/useChatColors';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import type { ChatMessage, VoiceInputResult } from '#/chatdata/types';
import { extractDurationSecs, extractVoiceFileUrl } from '#/voice/recording/recognition';
import { useCharacterVoice } from '#/voice/useCharacterVoice';
import { VoiceChip } from '#/voice/VoiceChip';
import { silenceWhenGone } from './silenceWhenGone';

/** Some messages tell of their recording in their text. */
function fieldsIn(content: string): VoiceInputResult {
  try {
    return content.trimStart().startsWith('{') ? JSON.parse(content) : {};
  } catch {
    return {};
  }
}

export function recordingOf(row: ChatMessage): { audioUrl: string; durationSecs?: number } {
  const told = fieldsIn(row.content);
  return {
    audioUrl: extractVoiceFileUrl(row) || extractVoiceFileUrl(told),
    durationSecs: extractDurationSecs(row) ?? extractDurationSecs(told),
  };
}

type Props = { chatKey: string } & ReturnType<typeof recordingOf>;

/** Plays what the user said. */
export function ChatVoiceUrl({ chatKey, audioUrl, durationSecs = 0 }: Props) {
  // Named by its address: the row gets another id when the service confirms it.
  const clipId = `user-voice:${audioUrl}`;
  const clip = useCharacterVoice(clipId, '');
  const { voiceColor, voiceColorText } = useChatColors(chatKey);

  function play() {
    const rows = () => Object.values(getMsgCache(chatKey).getState().messages);
    silenceWhenGone(chatKey, clipId, () => rows().some((row) => recordingOf(row).audioUrl === audioUrl));
    void clip.startWithUrl(audioUrl);
  }

  return (
    <VoiceChip
      side="user"
      seconds={Math.ceil(durationSecs)}
      clip={clip}
      onPlay={play}
      color={voiceColor}
      textColor={voiceColorText}
    />
  );
}
