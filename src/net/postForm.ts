import { postForEnvelope } from './authClient';

/** A form of these fields, in their order. A list repeats its field; one without a value is left out. */
export function formOf(fields: Record<string, string | string[] | undefined>): FormData {
  const form = new FormData();
  for (const [name, values = []] of Object.entries(fields)) {
    for (const value of [values].flat()) form.append(name, value);
  }
  return form;
}

/** Sends a form, perhaps with files, as the signed-in user; gives the whole envelope. */
export const postForm = <T>(path: string, form: FormData) =>
  postForEnvelope<T>(path, form, { headers: { 'Content-Type': 'multipart/form-data' } });
