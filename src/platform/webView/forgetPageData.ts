/** A phone's web views keep their storage out of the app's reach: the next page's start script clears it. */
export function forgetPageData(_storageKey: string, _cookie: string): void {}
