import type { AlertButton } from './showAlert';
import { addBackHandler } from './touch/backHandler';

/** One button at most is the browser's own affair. Its question would offer "OK" and "Cancel", whatever is asked. */
export function showAlert(title: string, message?: string, buttons: AlertButton[] = []): void {
  const text = [title, message].filter(Boolean).join('\n\n');
  if (buttons.length > 1) {
    ask(text, buttons);
  } else {
    window.alert(text);
    buttons[0]?.onPress?.();
  }
}

function ask(text: string, buttons: AlertButton[]): void {
  const dialog = document.createElement('dialog');
  dialog.ariaLabel = text;
  dialog.style.cssText = `box-sizing: border-box; width: min(80%, 320px); padding: 24px 20px 8px; border: 0;
    border-radius: 10px; box-shadow: 0 0 0 100vmax rgba(0, 0, 0, 0.5); color: white; background: #3D2C29;
    font: 16px/22px -apple-system, 'Segoe UI', Roboto, sans-serif; text-align: center; white-space: pre-line`;
  const row = document.createElement('div');
  row.style.cssText = 'display: flex; flex-wrap: wrap; justify-content: center; margin-top: 16px';
  row.append(
    ...buttons.map(({ text: label, style }, place) => {
      const button = document.createElement('button');
      button.textContent = label;
      button.style.cssText = `flex: 1 0 auto; min-height: 48px; padding: 0 12px; border: 0; background: none;
        font: inherit; cursor: pointer; color: ${style === 'destructive' ? '#FF5F5F' : 'inherit'}`;
      button.onclick = () => dialog.close(String(place));
      return button;
    }),
  );
  dialog.append(text, row);

  const stopListening = addBackHandler({
    isSeen: () => true,
    isInTheWay: () => true,
    close: () => dialog.close(),
  });
  dialog.onclose = () => {
    stopListening();
    dialog.remove();
    const chosen = dialog.returnValue
      ? buttons[Number(dialog.returnValue)]
      : buttons.find(({ style }) => style === 'cancel');
    chosen?.onPress?.();
  };
  document.body.append(dialog);
  dialog.showModal();
}
