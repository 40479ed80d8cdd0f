import type { AlertButton } from './showAlert';

/** A browser asks one question at most: its "OK" is the last button that does not cancel. */
export function showAlert(title: string, message?: string, buttons: AlertButton[] = []): void {
  const text = [title, message].filter(Boolean).join('\n\n');
  const cancel = buttons.find((button) => button.style === 'cancel');
  const confirm = buttons.findLast((button) => button !== cancel);
  if (!cancel) {
    window.alert(text);
    confirm?.onPress?.();
    return;
  }
  const chosen = window.confirm(text) ? confirm : cancel;
  chosen?.onPress?.();
}
