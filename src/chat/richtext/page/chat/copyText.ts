/** A sandboxed page is refused the clipboard, but may still copy what is selected in it. */
export async function copyText(text: string): Promise<void> {
  if (!text) return;
  try {
    await navigator.clipboard.writeText(text);
  } catch {
    const field = document.createElement('textarea');
    field.value = text;
    field.readOnly = true;
    field.dataset.chatCopyTemp = '1';
    field.style.cssText = 'position: fixed; top: 0; opacity: 0';
    document.body.append(field);
    field.select();
    document.execCommand('copy');
    field.remove();
  }
}
