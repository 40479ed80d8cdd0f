import { conversationOf } from '#/chat/core/Conversation';
import { voiceInputAsr } from '#/chatdata/chatApi';
import type { Chat } from '#/chatdata/types';
import { i18n } from '#/i18n/i18n';
import { logFailure } from '#/net/logFailure';
import { showAlert } from '#/platform/showAlert';
import { showToast } from '#/ui/toasts/showToast';
import type { Recording } from '#/voice/recording/HoldToTalk';
import {
  deleteLocalRecording,
  extractAsrText,
  extractDurationSecs,
  extractVoiceFileKey,
  extractVoiceFileUrl,
  getAudioFileMeta,
} from '#/voice/recording/recognition';

export type Send = (
  text: string,
  voiceFileKey?: string,
  voiceFileUrl?: string,
  durationSecs?: number,
) => unknown;

/** Has a recording recognised and hands its text to the chat; true when the chat took it. */
export async function sendRecording(
  chat: Chat,
  { uri, durationMillis }: Recording,
  send: Send,
): Promise<boolean> {
  try {
    const isTaken = await conversationOf(chat).recognise(
      () => voiceInputAsr({ voice: [getAudioFileMeta(uri, 0)!], language_code: i18n.language }),
      async (result) => {
        if (!result.text?.trim()) {
          showToast({ type: 'info', text2: i18n.t('No speech detected.') });
          return false;
        }
        const answer = await send(
          extractAsrText(result),
          extractVoiceFileKey(result) || undefined,
          extractVoiceFileUrl(result) || undefined,
          // A browser's recording doesn't tell the service its length.
          extractDurationSecs(result) ?? durationMillis / 1000,
        );
        return answer !== false;
      },
    );
    return !!isTaken;
  } catch (error) {
    logFailure('The voice message was not sent:', error);
    showAlert(i18n.t('Send failed. Please try again.'));
    return false;
  } finally {
    await deleteLocalRecording(uri);
  }
}
