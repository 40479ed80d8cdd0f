/** A browser says by itself what it can show. */
export const pictureSource = (uri: string) => ({ uri });
