import type {
  BackgroundMode,
  BackgroundPaper,
  ChatBackgroundEntry,
  ChatBackgroundResponse,
  MaterialId,
} from './types';
import { EMPTY_PAPER } from './useChatBackgroundStore';

/** The one thing to draw. */
export interface ResolvedBackground {
  /** Backgrounds with the same key look the same. */
  key: string;
  type: 'image' | 'solid';
  url: string | null;
  color: string | null;
  materialId: MaterialId | null;
  mode: BackgroundMode;
}

/** The mode that holds in a chat, and its picture if it has one of its own. */
export function backgroundInForce(
  entry: ChatBackgroundEntry | undefined,
): BackgroundPaper & { mode: BackgroundMode } {
  const mode = entry?.finalMode ?? entry?.mode ?? 'default';
  if (!entry || (mode !== 'moment' && mode !== 'custom')) return { mode, ...EMPTY_PAPER };
  if (entry.finalMode) return { mode, materialId: null, url: entry.finalUrl };
  return { mode, ...(mode === 'moment' ? entry.momentPaper : entry.customPaper) };
}

/** A picture without an address gives way to the character's own. */
export function resolveBackground(
  mode: BackgroundMode,
  paper: BackgroundPaper,
  imageUrl: string | null,
  color: string,
): ResolvedBackground {
  if (mode === 'solid') return { key: `solid:${color}`, type: 'solid', color, mode, ...EMPTY_PAPER };
  const shown = paper.url
    ? { mode, ...paper }
    : { mode: 'default' as const, materialId: null, url: imageUrl || null };
  return { key: `${shown.mode}:${shown.url ?? ''}`, type: 'image', color: null, ...shown };
}

/** The picture that a chat will draw, to be fetched before it opens; none where it will draw a colour. */
export function getChatBackgroundPrefetchUrl(
  { mode, finalMode, finalUrl, customUrl, momentUrl }: Partial<ChatBackgroundResponse>,
  fallbackUrl?: string | null,
): string | null {
  const inForce = finalMode ?? mode;
  if (inForce === 'solid') return null;
  const hasPicture = inForce === 'custom' || inForce === 'moment';
  const ownUrl = mode === 'custom' ? customUrl : momentUrl;
  return (hasPicture && (finalMode ? finalUrl : ownUrl)) || fallbackUrl || null;
}
