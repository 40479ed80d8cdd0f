export const getValidVideoUrls = (urls: string[] = []): string[] => [
  ...new Set(urls.map((url) => url.trim()).filter(Boolean)),
];
