/** Where a picture comes from. The image service answers in the best format that is asked for: a phone must say so. */
export const pictureSource = (uri: string) => ({
  uri,
  headers: { Accept: 'image/avif,image/webp,image/*,*/*;q=0.8' },
});
