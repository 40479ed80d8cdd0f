import { isRecord } from './shapes';

const KINDS = [7, 'odd', true, null, {}, ['odd'], [7]];

/** For tests: copies of a value as JSON brings it, each with one part, however deep, replaced by another kind. */
export function spoil<T>(value: T): { part: string; odd: T }[] {
  const own = KINDS.filter((kind) => typeof kind !== typeof value || typeof value === 'object').map(
    (odd) => ({ part: JSON.stringify(odd), odd: odd as T }),
  );
  if (!isRecord(value) && !Array.isArray(value)) return own;
  const inner = Object.entries(value).flatMap(([field, held]) =>
    spoil(held).map(({ part, odd }) => ({
      part: `${field}: ${part}`,
      odd: Object.assign(Array.isArray(value) ? [...value] : { ...value }, { [field]: odd }) as T,
    })),
  );
  return [...own, ...inner];
}
