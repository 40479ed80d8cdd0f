import { type ApiResponse, TokenExpiredError } from '#/net/apiResponse';
import { getAuthToken, hasJwtNotExpired } from '#/net/authToken';
import { commonHeaders, directClient } from '#/net/http';
import { parseJson } from '#/net/parseJson';
import { appendFile, type FormFile } from '#/platform/files/files';

function readEnvelope<T>(reply: string): ApiResponse<T> | null {
  try {
    return parseJson(reply) as ApiResponse<T> | null;
  } catch {
    throw new Error(`服务器返回了非JSON响应: ${reply.slice(0, 100)}`);
  }
}

/** Sends files and texts as a form. Only the envelope counts, whatever the status; the login never opens. */
export async function blobUpload<T>(url: string, parts: Record<string, FormFile | string>): Promise<T> {
  const token = await getAuthToken();
  if (!token || !hasJwtNotExpired(token)) throw new TokenExpiredError('Authentication has expired');
  const form = new FormData();
  for (const [name, part] of Object.entries(parts)) {
    if (typeof part === 'string') form.append(name, part);
    else await appendFile(form, name, part);
  }
  const { data: reply } = await directClient.post<string>(url, form, {
    // The platform names the content type: only it knows the boundary.
    headers: { token, ...commonHeaders(), 'Content-Type': false },
    responseType: 'text',
    transformResponse: [],
    validateStatus: null,
  });
  const envelope = readEnvelope<T>(reply);
  if (envelope?.code !== 0) throw new Error(envelope?.msg);
  return envelope.data as T;
}
