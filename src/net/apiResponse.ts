import { type AxiosResponse, isAxiosError } from 'axios';

/** The envelope of every reply of the service. */
export interface ApiResponse<T = unknown> {
  /** 0 is success; `AppRespCode` names the others that have a name. */
  code: number;
  msg: string;
  data: T | null;
}

/** Whoever logs a failed request must not log the session that it carried. */
export function hideFromLogs<Failure extends Error>(error: Failure, ...fields: string[]): Failure {
  for (const field of fields) {
    if (field in error) Object.defineProperty(error, field, { enumerable: false });
  }
  return error;
}

/** The service answered, with a code other than 0. */
export class ApiResponseError extends Error {
  constructor(
    message: string,
    /** The whole HTTP reply; its `data` is the envelope. */
    // biome-ignore lint/suspicious/noExplicitAny: what a refusal carries differs from endpoint to endpoint
    readonly response: AxiosResponse<ApiResponse<any>>,
  ) {
    super(message || 'Unknown error');
    hideFromLogs(this, 'response');
  }
}

/** The code with which the service refused; none after any other failure. */
export const resultCodeOf = (error: unknown): number | undefined =>
  error instanceof ApiResponseError ? error.response.data?.code : undefined;

/** Whether the service refused for want of gems. */
export const lacksGems = (error: unknown): boolean =>
  resultCodeOf(error) === AppRespCode.CodeNotEnoughGemsAmount;

/** The same as the code of a stream's "error" event. */
export const OUT_OF_GEMS = 402;

/** The calls for gifts and polaroids have a second code for it, which means something else everywhere else. */
export const lacksGemsForGift = (error: unknown): boolean =>
  lacksGems(error) || resultCodeOf(error) === AppRespCode.CodeGenerating;

/** The call needs a signed-in user, and the session has run out. */
export class TokenExpiredError extends Error {
  override name = 'TokenExpiredError';
}

export enum AppRespCode {
  CodeSuccess = 0,
  CodeInvalidParameter = 2,
  CodeInternalError = 3,
  CodeGenerating = 4,
  CodeNotEnoughGemsAmount = 6,
  CodeSensitiveContent = 7,
  CodeNotEnoughThreeLeafClover = 16,
  CodeDuplicateMessageDetected = 17,
}

/** Whether the service has said no. One that can't be reached, or is in trouble, has said nothing. */
export function isRefusal(error: unknown): boolean {
  if (isAxiosError(error)) return [401, 403].includes(error.response?.status ?? 0);
  if (error instanceof ApiResponseError) {
    // Without a code something else answered, such as the sign-in page of a public network.
    const code = error.response.data?.code;
    return typeof code === 'number' && code !== AppRespCode.CodeInternalError;
  }
  if (error instanceof TokenExpiredError) return true;
  return error instanceof Error && ['Authentication is invalid', 'No user data'].includes(error.message);
}

/**
 * Whether it is certain what became of a call: the service has refused it, or it was never sent. After any other
 * failure it may have been done.
 */
export const wasAnswered = (error: unknown): boolean =>
  resultCodeOf(error) !== undefined ||
  isRefusal(error) ||
  (isAxiosError(error) && isClientFault(error.response?.status));

const isClientFault = (status = 0) => status >= 400 && status < 500;
