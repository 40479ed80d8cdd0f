const DEFAULT_AVATARS = 20;

/** Where one of the default avatars is stored, for somebody who signs in for the first time. */
export function getUserAvatar(): string {
  return `user/avatar/default/avatar${1 + Math.floor(Math.random() * DEFAULT_AVATARS)}.png`;
}
