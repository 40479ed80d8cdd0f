import { useState } from 'react';
import { keepSentCode, readSentCode } from './sentCode';
import { useCountdown } from './useCountdown';
import type { useEmail } from './useEmail';

/** Before another code may be asked for. */
const PAUSE_MS = 60_000;
const CODE_LENGTH = 6;

interface Options extends Pick<ReturnType<typeof useEmail>, 'emailCode' | 'showValidEmailWarning'> {
  sendLabel: string;
  resendLabel: string;
}

/** How far somebody has come with signing in by e-mail. */
export function useLoginFlowState({ emailCode, showValidEmailWarning, sendLabel, resendLabel }: Options) {
  /** The address that the last code went to; the code is good for no other. */
  const [{ address: sentEmail, at }, setSent] = useState(readSentCode);
  const sendCodeCountdown = useCountdown(at + PAUSE_MS);
  const hasSentCode = !!sentEmail;
  const canSendCode = sendCodeCountdown === 0;

  return {
    sentEmail,
    hasSentCode,
    canSendCode,
    canLoginWithEmailCode: hasSentCode && emailCode.length === CODE_LENGTH && !showValidEmailWarning,
    sendButtonText: canSendCode ? (hasSentCode ? resendLabel : sendLabel) : `${sendCodeCountdown}s`,
    markCodeSent: (address: string) => setSent(keepSentCode(address.trim())),
  };
}
