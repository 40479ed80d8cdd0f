import { useEffect, useEffectEvent, useRef } from 'react';
import { i18n } from '#/i18n/i18n';
import { type ApiResponse, ApiResponseError } from '#/net/apiResponse';
import { authClient } from '#/net/authClient';
import { BASE_API_URL } from '#/net/http';
import { showToast } from '#/ui/toasts/showToast';

export interface SharedContent {
  character_id: string;
  messages?: string[];
}

export const shareModeration = async (body: SharedContent): Promise<ApiResponse<{ ok?: boolean }>> =>
  (await authClient.post(`${BASE_API_URL}/share/moderation`, body)).data;

/** Without an answer of the service, sharing is allowed. */
const mayShare = (content: SharedContent): Promise<boolean> =>
  shareModeration(content).then(
    ({ data }) => data?.ok === true,
    (error) => !(error instanceof ApiResponseError) || error.response.data?.data?.ok === true,
  );

/** What takes time asks whether its sheet is still open before it leaves the app. */
type Action = (isAwaited: () => boolean) => unknown;

/** The check of one opening of a sheet. */
interface Check {
  isAllowed?: boolean;
  /** The latest press that waits for the verdict. */
  waiting?: Action;
  /** The sheet has been closed. */
  isOver?: boolean;
}

async function pass(check: Check, action: Action): Promise<void> {
  if (check.isAllowed) await action(() => !check.isOver);
  else showToast({ type: 'error', text2: i18n.t('Share content contains sensitive information') });
}

/**
 * Asks once for each opening whether the content may leave the app; without content there is nothing to ask.
 * Gives the gate through which the sheet runs every action. A press before the verdict waits for it, or is
 * refused.
 */
export function useModeration(
  visible: boolean,
  content: SharedContent | undefined,
  earlyPress: 'waits' | 'refused' = 'waits',
): (action: Action) => Promise<void> {
  const current = useRef<Check>(undefined);
  const characterId = content?.character_id;
  const ask = useEffectEvent(() => mayShare(content!));

  useEffect(() => {
    if (!visible) return;
    const check: Check = { isAllowed: characterId ? undefined : true };
    current.current = check;
    if (characterId) {
      ask().then((isAllowed) => {
        check.isAllowed = isAllowed;
        if (check.waiting) return pass(check, check.waiting);
      });
    }
    return () => {
      check.waiting = undefined;
      check.isOver = true;
      current.current = undefined;
    };
  }, [visible, characterId]);

  return async (action) => {
    const check = current.current;
    if (!check) return;
    if (check.isAllowed !== undefined) return pass(check, action);
    showToast({ type: 'info', text2: i18n.t('Checking content compliance') });
    if (earlyPress === 'waits') check.waiting = action;
  };
}
