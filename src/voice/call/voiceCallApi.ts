import { authPost } from '#/net/authClient';
import { whileMaking } from '#/net/http';
import { authRead } from '#/net/reads';
import { requireData } from '#/net/requireData';

interface VoiceCallReply {
  /** Empty when the character has nothing to add. */
  content?: string;
}

/** No call may leave its user waiting on a dead connection. */
const TIMEOUT = 10_000;

/** What the character writes after a call. Until it comes, nothing can be sent in the chat. */
export async function genVoiceCallReply(call_id: string): Promise<VoiceCallReply> {
  const answer = requireData(
    await authPost<VoiceCallReply & { reply?: VoiceCallReply }>(
      '/voice_call/gen_reply',
      { call_id },
      whileMaking,
    ),
    'No voice call gen reply response',
  );
  return answer.reply ?? answer;
}

export interface VoiceCallStatus {
  can_call?: boolean;
  /** Epoch seconds; the activity includes both ends. */
  activity_start_at?: number;
  activity_end_at?: number;
  activity_remaining_days?: number;
}

export const voiceCallStatusKey = (characterId: string) => `/voice_call/status?character_id=${characterId}`;

export const getVoiceCallStatus = async (character_id: string) =>
  requireData(
    await authRead<VoiceCallStatus>('/voice_call/status', { character_id }),
    'No voice call status found',
  );

interface VoiceCallStartResponse {
  is_call_success?: boolean;
  /** The older name of `is_call_success`. */
  can_call?: boolean;
  call_id?: string;
  reason?: string;
  channel?: string;
  /** The older name of `channel`. */
  channel_name?: string;
  app_id?: string;
  rtc_token?: string;
  rtc_uid?: number | string;
  remaining_seconds?: number;
}

export const startVoiceCall = async (character_id: string) =>
  requireData(
    await authPost<VoiceCallStartResponse>('/voice_call/start', { character_id }, { timeout: TIMEOUT }),
    'No voice call start response',
  );

interface VoiceCallEndResponse {
  is_end_success?: boolean;
  /** The older name of `is_end_success`. */
  end_status?: boolean;
  reason?: string;
  is_first_call_today?: boolean;
  call_id?: string;
}

export async function endVoiceCall(call_id: string): Promise<VoiceCallEndResponse> {
  const answer = requireData(
    await authPost<VoiceCallEndResponse>('/voice_call/end', { call_id }, { timeout: TIMEOUT }),
    'No voice call end response',
  );
  if ((answer.is_end_success ?? answer.end_status) === false)
    throw new Error(answer.reason || 'End voice call failed');
  return answer;
}

export const submitVoiceCallFeedback = (feedback: { region: string; content: string; call_id?: string }) =>
  authPost('/voice_call/feedback', feedback);
