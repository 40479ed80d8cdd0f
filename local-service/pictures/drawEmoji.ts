/** An emoji as a drawing, so that it looks the same on machines that have no letters for it. */
export async function drawEmoji(emoji: string): Promise<string | undefined> {
  // Thousands of drawings: read when the first one is asked for.
  const { chars, icons } = await import('@iconify-json/fluent-emoji-flat');
  const code = [...emoji]
    .map((letter) => letter.codePointAt(0)!.toString(16))
    .filter((part) => part !== 'fe0f')
    .join('-');
  const icon = icons.icons[chars[code] ?? ''];
  return icon && `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32">${icon.body}</svg>`;
}
