import { useState } from 'react';
import { useCountdown } from './useCountdown';
import type { useEmail } from './useEmail';

/** Seconds before another code may be asked for. */
const PAUSE = 60;
const CODE_LENGTH = 6;

interface Options extends Pick<ReturnType<typeof useEmail>, 'emailCode' | 'showValidEmailWarning'> {
  sendLabel: string;
  resendLabel: string;
}

/** How far somebody has come with signing in by e-mail. */
export function useLoginFlowState({ emailCode, showValidEmailWarning, sendLabel, resendLabel }: Options) {
  /** The address that the last code went to; the code is good for no other. */
  const [sentEmail, setSentEmail] = useState('');
  const [sendCodeCountdown, startCountdown] = useCountdown();
  const hasSentCode = !!sentEmail;
  const canSendCode = sendCodeCountdown === 0;

  return {
    sentEmail,
    hasSentCode,
    canSendCode,
    canLoginWithEmailCode: hasSentCode && emailCode.length === CODE_LENGTH && !showValidEmailWarning,
    sendButtonText: canSendCode ? (hasSentCode ? resendLabel : sendLabel) : `${sendCodeCountdown}s`,
    markCodeSent: (address: string) => {
      setSentEmail(address.trim());
      startCountdown(PAUSE);
    },
  };
}
