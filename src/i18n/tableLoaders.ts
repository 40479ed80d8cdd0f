import type { TranslationTable } from './translate';

/**
 * Every table but the English one by its language, loaded when that is first shown: all of them together
 * are several times as large as the rest of the app before its first screen.
 */
export const tableLoaders: Record<string, (() => Promise<TranslationTable>) | undefined> = {};
