import type { AxiosResponse } from 'axios';
import { type ApiResponse, AppRespCode } from './apiResponse';
import { encryptDeviceId } from './encryptDeviceId';
import { BASE_API_URL, commonHeaders, directClient, requireSuccess } from './http';

/** What a sign-in gives. */
export interface LoginRecord {
  token: string;
  /** This sign-in created the account. */
  is_new_user?: boolean;
  linked_accounts?: unknown[];
}

export interface FirebaseLogin {
  /** The identity provider's ID token. */
  ticket: string;
  nickname?: string;
  avatar: string;
  lang_code: string;
}

type LoginReply = ApiResponse<LoginRecord> & Partial<LoginRecord>;

/** These calls come before any session, so they go past the clients that carry one. */
function post<T>(path: string, body: unknown, headers?: Record<string, string>, timeout?: number) {
  return directClient.post<T>(BASE_API_URL + path, body, {
    headers: { ...commonHeaders(), ...headers },
    timeout,
  });
}

const sealedId = async () => ({ 'X-Client-ID': await encryptDeviceId() });

/** The service puts the record at the reply's top level or into its data. Without a token nobody signed in. */
function readLogin(body: LoginReply, failure: string): LoginRecord {
  for (const record of [body, body?.data]) {
    if (typeof record?.token === 'string' && record.token) return record as LoginRecord;
  }
  // A reply that calls itself a success says nothing useful.
  throw new Error((body?.code !== AppRespCode.CodeSuccess && body?.msg) || failure);
}

export async function loginFirebase(login: FirebaseLogin): Promise<LoginRecord> {
  const { data } = await post<LoginReply>('/login/firebase', login, await sealedId());
  return readLogin(data, 'login failed');
}

/** Has a sign-in code sent to an e-mail address. */
export async function sendEmailCode(email: string): Promise<AxiosResponse<ApiResponse>> {
  return requireSuccess(await post<ApiResponse>('/login/email/send_code', { email }, await sealedId()));
}

export function emailDidNotGetCode(email: string): Promise<AxiosResponse<ApiResponse>> {
  return post('/login/email/did_not_get_code', { email });
}

export async function loginEmail(
  email: string,
  code: string,
  lang_code: string,
  avatar: string,
): Promise<LoginRecord> {
  const { data } = await post<LoginReply>(
    '/login/email',
    { email, code, avatar, lang_code },
    await sealedId(),
  );
  return readLogin(data, 'Failed to login with email');
}

export async function loginPassword(login: { name: string; password: string }): Promise<LoginRecord> {
  const { data } = await post<LoginReply>('/login/password', login, undefined, 10_000);
  if (data?.code !== AppRespCode.CodeSuccess) throw new Error(data?.msg || 'Login failed');
  return readLogin(data, 'Failed to login with password - no data in response');
}
