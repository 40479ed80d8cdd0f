import type { AxiosRequestConfig, AxiosResponse } from 'axios';
import { type ApiResponse, ApiResponseError } from './apiResponse';
import { getAuthToken, hasJwtNotExpired } from './authToken';
import { BASE_API_URL, commonHeaders, createClient, isSuccess } from './http';

/** For calls that also work without a user. A valid session goes along, so that answers can be personal. */
export const publicClient = createClient();

publicClient.interceptors.request.use(async (config) => {
  const token = await getAuthToken();
  if (token && hasJwtNotExpired(token)) config.headers.set('token', token, false);
  config.headers.set(commonHeaders(), false);
  return config;
});

publicClient.interceptors.response.use(requireSuccess);

/** A reply counts as a success only with the envelope's code 0. */
export function requireSuccess(response: AxiosResponse<ApiResponse>): AxiosResponse<ApiResponse> {
  if (isSuccess(response.data)) return response;
  throw new ApiResponseError(response.data?.msg, response);
}

/** Calls an endpoint by its path; gives the envelope's data. */
export async function publicPost<T>(path: string, body?: unknown, options?: AxiosRequestConfig) {
  const response = await publicClient.post<ApiResponse<T>>(BASE_API_URL + path, body, options);
  return response.data.data;
}
