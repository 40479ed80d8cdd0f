import { useEffect, useRef } from 'react';
import { sendEvent } from '#/analytics/sendEvent';
import { logFailure } from '#/net/logFailure';
import type { EventParams } from '#/platform/vendors/analyticsSdk';
import { useUserStore } from '#/stores/useUserStore';
import { type CommentItem, TOP_LEVEL } from './commentApi';

const nowInSeconds = () => Math.floor(Date.now() / 1000);

function safeTrackEvent(name: string, params: EventParams): void {
  try {
    sendEvent(name, params);
  } catch (error) {
    logFailure(`Qt sendEvent failed for event: ${name}`, error);
  }
}

/** Reports how long the comments were open. Gives what reports a comment as seen, once for each. */
export function useCommentTracking(character_id: string): (comment: CommentItem) => void {
  const user_id = useUserStore((state) => state.userId) || null;
  const reported = useRef(new Set<string>());

  useEffect(() => {
    const access_time = nowInSeconds();
    return () => {
      const leave_time = nowInSeconds();
      const duration_seconds = leave_time - access_time;
      safeTrackEvent('comment_page_exposure', {
        user_id,
        character_id,
        access_time,
        leave_time,
        duration_seconds,
      });
    };
  }, [user_id, character_id]);

  return ({ comment_id, root_id }) => {
    if (reported.current.has(comment_id)) return;
    reported.current.add(comment_id);
    safeTrackEvent('comment_item_exposure', {
      comment_id,
      parent_comment_id: root_id === TOP_LEVEL ? null : root_id,
      user_id,
      character_id,
      event_time: nowInSeconds(),
    });
  };
}
