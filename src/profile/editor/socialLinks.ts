import type { SocialLink } from '#/net/types';
import {
  DisplayStatus,
  getSocialPlatformInfo,
  isPlatformHidden,
  shownLinks,
} from '#/profile/socialPlatforms';

/** The links of the editor. */
export interface LinkForm {
  /** The platforms that have a row, in their order. */
  selected: string[];
  /** By platform; one that was taken out keeps its text, in case it's chosen again. */
  texts: Record<string, string>;
}

/** What the user has changed stands; the rest follows what is stored. */
export function linkFormOf(stored: SocialLink[], changed: Partial<LinkForm>): LinkForm {
  const shown = Object.fromEntries(shownLinks(stored).map(({ id, url }) => [id, url]));
  const texts = { ...shown, ...changed.texts };
  return { selected: changed.selected ?? Object.keys(texts), texts };
}

/** Stored entries keep their places, and go back empty and hidden if they were removed. New ones follow. */
export function toDisplayUrls(stored: SocialLink[], { selected, texts }: LinkForm): SocialLink[] {
  const filled = selected.filter((platform) => texts[platform]?.trim());
  const entryOf = (platform: string): SocialLink =>
    filled.includes(platform)
      ? { platform, url: texts[platform]!, display_status: DisplayStatus.VISIBLE }
      : { platform, url: '', display_status: DisplayStatus.HIDDEN };

  const kept = stored.map((entry) => {
    const { platform, url } = entry;
    if (isPlatformHidden(platform)) return { platform, url: url ?? '', display_status: DisplayStatus.HIDDEN };
    return getSocialPlatformInfo(platform) ? entryOf(platform) : entry;
  });
  const added = filled.filter((platform) => !stored.some((entry) => entry.platform === platform));
  return [...kept, ...added.map(entryOf)];
}
