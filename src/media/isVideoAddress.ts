/**
 * Accepts `.mp4` in upper or lower case, at the end or before a `?`.
 */
export const isVideoAddress = (address: string): boolean => /\.mp4(\?|$)/i.test(address);
