import { clearWithUser } from '#/stores/userData';

/** Rows come and go while a chat is scrolled: what was read from their texts stays for the next time. */
const CAPACITY = 400;

export function remember<Result, Context extends (boolean | number | undefined)[]>(
  read: (text: string, ...context: Context) => Result,
): (text: string, ...context: Context) => Result {
  /** The least recently used one comes first. */
  const results = new Map<string, Result>();
  clearWithUser(() => results.clear());
  return (text, ...context) => {
    const key = `${context} ${text}`;
    const result = results.get(key) ?? read(text, ...context);
    results.delete(key);
    results.set(key, result);
    if (results.size > CAPACITY) results.delete(results.keys().next().value!);
    return result;
  };
}
