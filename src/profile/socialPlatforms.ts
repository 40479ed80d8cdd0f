import { recordsOf } from '#/lib/shapes';
import type { SocialLink } from '#/net/types';
import type { Network } from '#/ui/icons/NetworkSign';

export enum DisplayStatus {
  VISIBLE = 1,
  HIDDEN = 2,
}

export interface SocialPlatformInfo {
  id: Network;
  name: string;
  /** A sample link. */
  placeholder: string;
  rule: RegExp;
}

/** Both are patterns. The host must end where the accepted one does; what follows it is the platform's affair. */
const linkTo = (labels: string, hosts: string) =>
  new RegExp(`^https?://((${labels})\\.)?(${hosts.replaceAll('.', '\\.')})(:\\d+)?([/?#]|$)`, 'i');

/** The platforms that a profile can show, in the order in which they are offered. */
export const SOCIAL_PLATFORM_CONFIGS: SocialPlatformInfo[] = [
  {
    id: 'discord',
    name: 'Discord',
    placeholder: 'https://www.discord.com/xxxxxx/',
    rule: linkTo('www', 'discord.gg|discord.com|discordapp.com'),
  },
  {
    id: 'instagram',
    name: 'Instagram',
    placeholder: 'https://www.instagram.com/xxxxxx/',
    rule: linkTo('www', 'instagram.com|instagr.am|ig.me'),
  },
  {
    id: 'tiktok',
    name: 'TikTok',
    placeholder: 'https://www.tiktok.com/@xxxxxx',
    rule: linkTo('www|m|vm', 'tiktok.com'),
  },
  {
    id: 'facebook',
    name: 'Facebook',
    placeholder: 'https://www.facebook.com/xxxxxx',
    rule: linkTo('www|m', 'facebook.com|fb.com|fb.me'),
  },
  {
    id: 'wattpad',
    name: 'Wattpad',
    placeholder: 'https://www.wattpad.com/user/xxxxxx',
    rule: linkTo('www', 'wattpad.com'),
  },
  {
    id: 'twitter',
    name: 'Twitter',
    placeholder: 'https://twitter.com/xxxxxx',
    rule: linkTo('www|mobile', 'twitter.com|x.com'),
  },
  {
    id: 'youtube',
    name: 'Youtube',
    placeholder: 'https://www.youtube.com/@xxxxxx',
    rule: linkTo('www|m', 'youtu.be|youtube.[a-z]{2,3}(.[a-z]{2})?'),
  },
];

/** Links to these stay in a profile, but are neither shown nor offered. */
const HIDDEN_SOCIAL_PLATFORMS = ['kofi', 'patreon'];

export const isPlatformHidden = (id: string): boolean => HIDDEN_SOCIAL_PLATFORMS.includes(id);

export const getSocialPlatformInfo = (id: string) => SOCIAL_PLATFORM_CONFIGS.find((info) => info.id === id);

/** No link at all is fine too. */
export const validateSocialUrl = (platform: string, text: string): boolean =>
  !text.trim() || !!getSocialPlatformInfo(platform)?.rule.test(text.trim());

/** The links that a profile shows, each with its platform. */
export const shownLinks = (links: SocialLink[] | null | undefined) =>
  recordsOf(links).flatMap(({ platform, url, display_status }) => {
    const info = getSocialPlatformInfo(platform);
    return info && display_status === DisplayStatus.VISIBLE ? { ...info, url: url ?? '' } : [];
  });
