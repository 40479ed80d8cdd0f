/** The browser caches pictures under their own addresses. */
export const findCachedPicture = async (url: string): Promise<string | undefined> => url;
