/** The text after the last "/", or null, with a line in the log, when there is none. */
export function getFileNameFromPath(path: string | null | undefined): string | null {
  const name = path?.slice(path.lastIndexOf('/') + 1);
  let reason = '';
  if (!path) reason = 'Path is empty or undefined';
  else if (!path.includes('/')) reason = 'Invalid path format';
  else if (!name) reason = 'Invalid path, could not extract file name';
  if (!reason) return name!;
  console.error('Error extracting file name:', reason);
  return null;
}
