/** Removes what a page in a web view has kept on the app's own origin. */
export function forgetPageData(storageKey: string, cookie: string): void {
  localStorage.removeItem(storageKey);
  // biome-ignore lint/suspicious/noDocumentCookie: not every browser has the cookie store
  document.cookie = `${cookie}=; path=/; max-age=0`;
}
