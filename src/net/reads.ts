import { AxiosError, isAxiosError } from 'axios';
import { fitting } from '#/lib/shapes';
import { requireSameUser, useUserStore } from '#/stores/useUserStore';
import { authPost } from './authClient';
import { publicPost } from './publicClient';

/** A phone that has just lost its Wi-Fi needs a moment to find the mobile network. */
const CHANGE_OF_NETWORK_MS = 1000;

/** On Android a call that has waited its time ends like one whose line broke. Only the message tells them apart. */
const isBroken = (error: unknown) =>
  isAxiosError(error) && error.code === AxiosError.ERR_NETWORK && error.request?.responseText !== 'timeout';

/**
 * For calls that change nothing. All calls are POSTs, so neither the phone nor a browser can know these: when the line
 * breaks, they are made once more here, and nobody sees a failure.
 */
const reading =
  (post: typeof authPost): typeof authPost =>
  async (...call) => {
    const { userId } = useUserStore.getState();
    try {
      return await post(...call);
    } catch (error) {
      if (!isBroken(error)) throw error;
      await new Promise((resolve) => setTimeout(resolve, CHANGE_OF_NETWORK_MS));
      // While a session is being restored, its user is not known yet.
      if (userId) requireSameUser(userId);
      return post(...call);
    }
  };

/** As `authPost`, for what is only read. */
export const authRead = reading(authPost);

/** As `publicPost`, for what is only read. */
export const publicRead = reading(publicPost);

/** As `authRead`, for a record. `model` has what its fields hold: what doesn't fit counts as absent. */
export const readRecord = async <T extends object>(
  path: string,
  body: object,
  model: Required<T>,
): Promise<T | null> => fitting<T>(await authRead(path, body), model) ?? null;
