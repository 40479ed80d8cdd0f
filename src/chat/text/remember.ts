import { clearWithUser } from '#/stores/userData';

/** Rows come and go while a chat is scrolled: what was read from their texts stays for the next time. */
const CAPACITY = 400;

export function remember<Result>(read: (text: string) => Result): (text: string) => Result {
  /** The least recently used one comes first. */
  const results = new Map<string, Result>();
  clearWithUser(() => results.clear());
  return (text) => {
    const result = results.get(text) ?? read(text);
    results.delete(text);
    results.set(text, result);
    if (results.size > CAPACITY) results.delete(results.keys().next().value!);
    return result;
  };
}
