import { buildValues } from './appInfo';

/** The page's own address serves the API too, unless the build names another. */
export const serviceOrigin = buildValues.apiOrigin || globalThis.location?.origin || '';
