/** Only for browsers: puts a file of the page into the user's downloads. */
export function offerDownload(uri: string, name: string): void {
  const link = document.createElement('a');
  link.href = uri;
  link.download = name;
  link.click();
}
