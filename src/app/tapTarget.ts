import { parseDeepLinkBoolean } from '#/platform/links/parseDeepLinkBoolean';
import type { NotificationTap } from '#/platform/vendors/pushNotifications';

/** Where a tapped notification leads, and what to report as seen. */
export interface TapTarget {
  /** A chat to open in the app, or else a link to open. */
  chat?: ChatTarget;
  link?: string;
  /** A message that a character sent, or any other notification. */
  seen?: { character_id: string; message_id: string } | string;
}

interface ChatTarget {
  screen: 'ChatDetailPage';
  params: { characterId: string; isStory?: boolean };
}

const DAILY_GEMS = 'wexly://profile/daily-gem-entry?scrollInfo=anniversary_daily_gem&sourceType=push';

export const queryOf = (url: string): URLSearchParams =>
  new URLSearchParams(url.includes('?') ? url.slice(url.indexOf('?') + 1) : '');

/** The chat that a link of the app names. On a web address the same path means nothing. */
export function getChatDetailNavigationParamsFromUrl(url: string): ChatTarget | undefined {
  if (!/^[^?]*:\/\/\/?chat\/detail$/i.test(url.split('?')[0]!)) return undefined;
  const query = queryOf(url);
  const characterId = query.get('characterId');
  if (!characterId) return undefined;
  return {
    screen: 'ChatDetailPage',
    params: { characterId, isStory: parseDeepLinkBoolean(query.get('isStory')) },
  };
}

/** `openChat` is the character whose chat is on screen. Without a link a notification leads nowhere. */
export function getTapTarget({ url, scene }: NotificationTap, openChat?: string): TapTarget {
  if (!url) return {};
  const query = queryOf(url);
  const messageId = query.get('messageId') ?? '';
  const characterId = query.get('characterId');
  const chat = getChatDetailNavigationParamsFromUrl(url);
  const page: TapTarget = chat ? { chat } : { link: url };

  switch (scene) {
    case 'anniversary_launch':
    case 'anniversary_bartender':
    case 'anniversary_chef':
    case 'anniversary_ending':
      return { link: url, seen: messageId };
    case 'anniversary_daily_gem':
    case 'check_in_reminder':
      return { link: DAILY_GEMS, seen: messageId };
    case 'long_video_generation_success':
    case 'long_video_generation_failed':
      // Whoever is in that chat already sees the video there.
      return { ...(characterId && characterId === openChat ? {} : page), seen: messageId };
    case 'in_app_user_msg':
    case 'in_app_system_msg':
    case 'in_app_user_msg_batch':
      return {
        link: `${url.split('?')[0]}?id=${query.get('inAppMsgId')}&tab=${query.get('tab')}`,
        seen: messageId,
      };
    default:
      if (characterId) return { ...page, seen: { character_id: characterId, message_id: messageId } };
      return { ...page, ...(messageId && { seen: messageId }) };
  }
}
