import { useDeferredValue } from 'react';
import { useModule } from '#/lib/useModule';

/** Its tables weigh megabytes. */
const loadTokenizer = () => import('gpt-tokenizer/encoding/o200k_base');

/** What looks like one of the tokenizer's own marks is text like any other. */
const AS_PLAIN_TEXT = { disallowedSpecial: new Set<string>() };

/** 0 until the tokenizer has come. */
export function useTokenCount(text: string): number {
  const tokenizer = useModule(!!text, loadTokenizer);
  const counted = useDeferredValue(text);
  return tokenizer?.countTokens(counted, AS_PLAIN_TEXT) ?? 0;
}
