import { invalid } from '../endpoint';

const FORM = /^(multipart\/form-data|application\/x-www-form-urlencoded)/;

/** JSON as it is; a form as a record of texts and files, in which a repeated field is a list. */
export async function parseBody(type: string | undefined, bytes: Buffer): Promise<Record<string, unknown>> {
  if (bytes.length === 0) return {};
  try {
    if (!type || !FORM.test(type)) return JSON.parse(bytes.toString()) ?? {};
    const reply = new Response(new Uint8Array(bytes), { headers: { 'Content-Type': type } });
    const fields = new Map<string, unknown[]>();
    for (const [name, value] of (await reply.formData()) as unknown as Iterable<[string, unknown]>) {
      fields.set(name, [...(fields.get(name) ?? []), value]);
    }
    return Object.fromEntries([...fields].map(([name, all]) => [name, all.length > 1 ? all : all[0]]));
  } catch {
    throw invalid('Unreadable body');
  }
}

/** All values of a field that a form may hold never, once or often. */
export const valuesOf = <T = string>(field: unknown): T[] =>
  field === undefined ? [] : ([field].flat() as T[]);
