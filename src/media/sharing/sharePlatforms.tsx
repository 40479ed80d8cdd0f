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

/** Gives whether it worked; the user is told of a failure. */
export async function copyShareText(link: string, onCopied: () => void = sayCopied): Promise<boolean> {
  const isCopied = await setStringAsync(shareText(link)).catch(() => false);
  if (isCopied) {
    hapticsFeedback();
    onCopied();
  } else showToast({ type: 'error', text2: i18n.t('Copy failed') });
  return isCopied;
}

/** The same where the service counts shares. */
export async function copyAndReport(link: string, report: () => unknown): Promise<void> {
  if (await copyShareText(link)) await report();
}

/** Where the sheets differ. */
interface Manner {
  /** Tells that the text is on the clipboard, for apps that take none from outside. */
  onCopied?: (id: 'discord' | 'tiktok') => void;
  /** Instagram gets the text percent-encoded. */
  encodesText?: boolean;
}

/** Opens a platform's app, or its web page, and hands over the link where either takes one. */
function openPlatform(id: SharePlatformId, link: string, encodesText: boolean): Promise<void> {
  const message = i18n.t('share_message');
  const url = encodeURIComponent(link);
  switch (id) {
    case 'discord':
      return openAppOrFallback('discord://', 'https://discord.com/channels/@me');
    case 'tiktok':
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

/** Takes a link to a platform. Gives false, and opens nothing, where there would be nothing to paste. */
export async function shareOnPlatform(
  id: SharePlatformId,
  link: string,
  { onCopied = sayCopied, encodesText = false }: Manner = {},
): Promise<boolean> {
  const isPasted = id === 'discord' || id === 'tiktok';
  if (isPasted && !(await copyShareText(link, () => onCopied(id)))) return false;
  await openPlatform(id, link, encodesText);
  return true;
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
