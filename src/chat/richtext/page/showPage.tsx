import type { ComponentType } from 'react';
import { createRoot } from 'react-dom/client';
import { useSnapshot } from './host';

/** Draws a page from the app's snapshots. */
export function showPage<Data extends object>(Page: ComponentType<Data>): void {
  function Root() {
    const data = useSnapshot<Data>();
    return data && <Page {...data} />;
  }
  createRoot(document.getElementById('root')!).render(<Root />);
}
