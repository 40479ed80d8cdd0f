import { useEffect, useEffectEvent, useState } from 'react';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { useScreenFocus } from '#/ui/useScreenFocus';

/**
 * For a page that sends something once, and closes a while after it has arrived. Only a failure unlocks it; a
 * page that the user has left meanwhile closes no other.
 */
export function useSendAndLeave(lingerMs: number, leave: () => void) {
  const [isSending, start] = useOneAtATime();
  const [isSent, setSent] = useState(false);

  const onLingered = useEffectEvent(leave);
  const isInFront = useScreenFocus();
  useEffect(() => {
    if (!isSent || !isInFront) return;
    const timer = setTimeout(() => onLingered(), lingerMs);
    return () => clearTimeout(timer);
  }, [isSent, isInFront, lingerMs]);

  /** `send` gives whether it has arrived. */
  async function submit(send: () => Promise<boolean>): Promise<void> {
    if (!isSent) await start(async () => setSent(await send()));
  }

  return [isSent ? 'sent' : isSending ? 'sending' : 'open', submit] as const;
}
