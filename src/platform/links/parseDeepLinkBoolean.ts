/** A yes or no from a link, where every value is a text; nothing when it says neither. */
export function parseDeepLinkBoolean(text: string | null | undefined): boolean | undefined {
  switch (text?.trim().toLowerCase()) {
    case 'true':
      return true;
    case 'false':
      return false;
    default:
      return undefined;
  }
}
