import { createHmac, timingSafeEqual } from 'node:crypto';
import { nowInSeconds } from '../clock';
import { settings } from '../settings';
import { findUser, restoreUser, type ServiceUser } from './users';

const encode = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('base64url');
const sign = (text: string) => createHmac('sha256', settings.tokenKey).update(text).digest('base64url');

export function issueToken(user: ServiceUser): string {
  const now = nowInSeconds();
  const head = encode({ alg: 'HS256', typ: 'JWT' });
  const payload = encode({
    sub: user.id,
    email: user.record.email,
    life: lifeOf(user.id),
    iat: now,
    exp: now + settings.tokenSeconds,
  });
  return `${head}.${payload}.${sign(`${head}.${payload}`)}`;
}

/** The user of a token, or nothing when it is forged, expired or belongs to a deleted account. */
export function userOfToken(token: string): ServiceUser | undefined {
  const [head, payload, signature] = token.split('.');
  if (!head || !payload || !signature) return undefined;
  const expected = Buffer.from(sign(`${head}.${payload}`));
  const given = Buffer.from(signature);
  if (expected.length !== given.length || !timingSafeEqual(expected, given)) return undefined;
  const { sub, email, exp, life = 0 } = JSON.parse(Buffer.from(payload, 'base64url').toString());
  if (exp <= nowInSeconds() || life < lifeOf(sub)) return undefined;
  // After a restart only the token knows how often its account was deleted.
  lives.set(sub, life);
  return findUser(sub) ?? restoreUser(sub, email);
}

/** How often each account was deleted. */
const lives = new Map<string, number>();
const lifeOf = (id: string) => lives.get(id) ?? 0;

/** The tokens that a deleted account had are refused from now on, also if it comes back. */
export function revokeTokens(user: ServiceUser): void {
  lives.set(user.id, lifeOf(user.id) + 1);
}
