import { create } from 'zustand';

export interface ToastRequest {
  type: 'success' | 'info' | 'error' | 'success2' | 'successCompact';
  /** The first line, or the title. */
  text1?: string;
  /** The message; most toasts have only this. */
  text2?: string;
  position?: 'top';
  /** Distance from the top edge, in points; 300 without it. */
  topOffset?: number;
  /** How long it stays, in ms; 2000 without it. */
  visibilityTime?: number;
  hideIcon?: boolean;
}

interface ToastState {
  /** The notice on show; its number tells it from the one before, which may have said the same. */
  toast: (ToastRequest & { number: number }) | null;
  /** The places that can draw it, in the order in which they opened: the last one does. */
  hosts: string[];
}

export const useToastStore = create<ToastState>()(() => ({ toast: null, hosts: [] }));

let shown = 0;
let hiding: ReturnType<typeof setTimeout> | undefined;

/** Shows a short notice near the top of the screen, in place of the one that may still be there. */
export function showToast(request: ToastRequest): void {
  clearTimeout(hiding);
  useToastStore.setState({ toast: { ...request, number: ++shown } });
  hiding = setTimeout(() => useToastStore.setState({ toast: null }), request.visibilityTime ?? 2000);
}
