import { voiceInputAsr } from '#/chatdata/chatApi';
import { i18n } from '#/i18n/i18n';
import type { Recording } from '#/voice/recording/HoldToTalk';
import {
  deleteLocalRecording,
  extractAsrText,
  extractDurationSecs,
  extractVoiceFileKey,
  extractVoiceFileUrl,
  getAudioFileMeta,
} from '#/voice/recording/recognition';
import type { MiniPhone } from './MiniPhone';

/** The file stays only where the service keeps no copy for the message to play. */
export async function sendRecording(phone: MiniPhone, { uri, durationMillis }: Recording): Promise<void> {
  let isPlayedFromFile = false;
  await phone.sendVoice(async () => {
    const heard = await voiceInputAsr({ voice: [getAudioFileMeta(uri, 0)!], language_code: i18n.language });
    const text = extractAsrText(heard);
    const audioUrl = extractVoiceFileUrl(heard) || uri;
    isPlayedFromFile = !!text && audioUrl === uri;
    return {
      text,
      audioUrl,
      fileKey: extractVoiceFileKey(heard),
      seconds: extractDurationSecs(heard) || Math.max(0.1, durationMillis / 1000),
    };
  });
  if (!isPlayedFromFile) await deleteLocalRecording(uri);
}
