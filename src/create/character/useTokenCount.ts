import { useEffect, useState } from 'react';
import { useModule } from '#/lib/useModule';
import { useWhenIdle } from '#/lib/useWhenIdle';

/** Its tables weigh megabytes: a phone is busy with them for seconds, so they come before anybody types. */
const loadTokenizer = () => import('gpt-tokenizer/encoding/o200k_base');

/** What looks like one of the tokenizer's own marks is text like any other. */
const AS_PLAIN_TEXT = { disallowedSpecial: new Set<string>() };

/** A long text takes half a second, which nobody should wait for between two letters. */
const PAUSE_MS = 600;

/** 0 until the tokenizer has come; it counts when the typing has paused. */
export function useTokenCount(text: string): number {
  const tokenizer = useModule(useWhenIdle(true), loadTokenizer);
  const [count, setCount] = useState(0);
  useEffect(() => {
    const timer = setTimeout(() => setCount(tokenizer?.countTokens(text, AS_PLAIN_TEXT) ?? 0), PAUSE_MS);
    return () => clearTimeout(timer);
  }, [text, tokenizer]);
  return count;
}
