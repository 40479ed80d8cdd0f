import { setStringAsync } from 'expo-clipboard';
import type { ComponentType } from 'react';
import { i18n } from '#/i18n/i18n';
import { shareDirectly } from '#/platform/links/otherApps';
import { hapticsFeedback } from '#/ui/controls/haptics';
import { showToast } from '#/ui/toasts/showToast';
import { openAppOrFallback } from './openAppOrFallback';
import { DiscordIcon, FacebookIcon, InstagramIcon, TikTokIcon, XIcon } from './shareIcons';
import type { ShareOption, SharePlatformId } from './types';

/** The one table of the places that every sheet shares to. */
const platforms: Record<SharePlatformId, { name: string; Sign: ComponentType }> = {
  discord: { name: 'Discord', Sign: DiscordIcon },
  instagram: { name: 'Instagram', Sign: InstagramIcon },
  tiktok: { name: 'TikTok', Sign: TikTokIcon },
  twitter: { name: 'X', Sign: XIcon },
  facebook: { name: 'Facebook', Sign: FacebookIcon },
};

export const isSharePlatform = (id: string): id is SharePlatformId => Object.hasOwn(platforms, id);

/** A button for each platform. */
export const platformOptions = (
  onPress: (id: SharePlatformId) => unknown,
  ids = Object.keys(platforms) as SharePlatformId[],
): ShareOption[] =>
  ids.map((id) => {
    const { name, Sign } = platforms[id];
    return { id, name, icon: <Sign />, onPress: () => onPress(id) };
  });

export const getDefaultPlatforms = (onPress: (id: SharePlatformId) => unknown): ShareOption[] =>
  platformOptions(onPress, ['instagram', 'discord', 'twitter', 'facebook', 'tiktok']);

/** The invitation, and the link under it. */
export const shareText = (link: string): string => `${i18n.t('share_message')}\n${link}`;

const sayCopied = () => showToast({ type: 'info', text2: i18n.t('copied_go_share') });

export async function copyShareText(link: string, onCopied: () => void = sayCopied): Promise<void> {
  const isCopied = await setStringAsync(shareText(link)).catch(() => false);
  if (!isCopied) return showToast({ type: 'error', text2: i18n.t('Copy failed') });
  hapticsFeedback();
  onCopied();
}

/** Where the sheets differ. */
interface Manner {
  /** Tells that the text is on the clipboard, for apps that take none from outside. */
  onCopied?: (id: 'discord' | 'tiktok') => void;
  /** Instagram gets the text percent-encoded. */
  encodesText?: boolean;
}

/** Takes a link to a platform's app, or to its web page. */
export async function shareOnPlatform(id: SharePlatformId, link: string, manner: Manner = {}): Promise<void> {
  const { onCopied = sayCopied, encodesText = false } = manner;
  const message = i18n.t('share_message');
  const url = encodeURIComponent(link);
  switch (id) {
    case 'discord':
      await copyShareText(link, () => onCopied(id));
      return openAppOrFallback('discord://', 'https://discord.com/channels/@me');
    case 'tiktok':
      await copyShareText(link, () => onCopied(id));
      return openAppOrFallback('tiktok://', 'https://www.tiktok.com/');
    case 'instagram': {
      const text = encodesText ? encodeURIComponent(shareText(link)) : shareText(link);
      return openAppOrFallback(`instagram://sharesheet?text=${text}`, 'https://www.instagram.com/');
    }
    case 'twitter':
      return shareDirectly(id, { url: link, message }).catch(() =>
        openAppOrFallback(
          'twitter://',
          `https://x.com/intent/tweet?text=${encodeURIComponent(message)}&url=${url}`,
        ),
      );
    case 'facebook':
      return shareDirectly(id, { url: link, message }).catch(() =>
        openAppOrFallback('fb://', `https://www.facebook.com/sharer/sharer.php?u=${url}`),
      );
  }
}

/** The same for a share that the service counts. X and Facebook don't wait for that; its failure stops nothing. */
export async function reportAndShare(
  id: SharePlatformId,
  link: string,
  report: () => Promise<unknown>,
  isAwaited: () => boolean,
): Promise<void> {
  const reported = report().catch(() => {});
  if (id !== 'twitter' && id !== 'facebook') await reported;
  if (isAwaited()) await shareOnPlatform(id, link);
}
