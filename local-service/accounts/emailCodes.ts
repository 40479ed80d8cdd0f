import { randomInt } from 'node:crypto';

const codes = new Map<string, string>();

/** There is no mail here: the code is shown in this service's output. */
export function sendCode(email: string): void {
  const code = String(randomInt(1_000_000)).padStart(6, '0');
  codes.set(email, code);
  console.log(`Sign-in code for ${email}: ${code}`);
}

export function codeFor(email: string): string | undefined {
  return codes.get(email);
}

/** A code works once. */
export function useCode(email: string, code: string): boolean {
  if (codes.get(email) !== code) return false;
  codes.delete(email);
  return true;
}
