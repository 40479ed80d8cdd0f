import { authPost } from '#/net/authClient';
import { requireData } from '#/net/requireData';

interface VoiceCallReply {
  /** Empty when the character has nothing to add. */
  content?: string;
}

/** What the character writes after a call. */
export async function genVoiceCallReply(call_id: string): Promise<VoiceCallReply> {
  const answer = requireData(
    await authPost<VoiceCallReply & { reply?: VoiceCallReply }>('/voice_call/gen_reply', { call_id }),
    'No voice call gen reply response',
  );
  return answer.reply ?? answer;
}
