/** A page can't know which apps there are. */
export const canOpenAddress = async (url: string): Promise<boolean> => /^https?:\/\//.test(url);

export async function openAddress(url: string): Promise<unknown> {
  // With "noopener" a blocked window could not be told from one that opened.
  const opened = window.open(url, '_blank');
  if (!opened) throw new Error('The browser did not open a window');
  opened.opener = null;
  return undefined;
}

export async function shareDirectly(): Promise<void> {
  throw new Error('A browser shares through web pages');
}
