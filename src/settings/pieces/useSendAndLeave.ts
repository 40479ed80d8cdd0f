import { useEffect, useEffectEvent, useRef, useState } from 'react';

/**
 * For a page that sends something once, and closes a while after it has arrived. Only a failure unlocks it; a
 * page that the user has left meanwhile closes no other.
 */
export function useSendAndLeave(lingerMs: number, leave: () => void) {
  const [stage, setStage] = useState<'open' | 'sending' | 'sent'>('open');
  const isLocked = useRef(false);

  const onLingered = useEffectEvent(leave);
  useEffect(() => {
    if (stage !== 'sent') return;
    const timer = setTimeout(() => onLingered(), lingerMs);
    return () => clearTimeout(timer);
  }, [stage, lingerMs]);

  /** `send` gives whether it has arrived. */
  async function submit(send: () => Promise<boolean>): Promise<void> {
    if (isLocked.current) return;
    isLocked.current = true;
    setStage('sending');
    isLocked.current = await send();
    setStage(isLocked.current ? 'sent' : 'open');
  }

  return [stage, submit] as const;
}
