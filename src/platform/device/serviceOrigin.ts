import { buildValues } from './appInfo';

/** Where the service lives. */
export const serviceOrigin = buildValues.apiOrigin;
