import { useEffect, useState } from 'react';
import { keyValueStore } from '#/platform/storage/keyValueStore';
import { isAndroidWidgetSupported } from '#/platform/widget/widgetModule';
import { useGuideTurn } from '#/ui/overlays/useGuideTurn';
import { AddWidgetDrawer } from '#/widget/AddWidgetDrawer';
import { HIGHEST_RELATIONSHIP_KEY } from '#/widget/useWidget';

const ASKED_KEY = 'isAskedWidget';
const DELAY_MS = 1000;

/** Offers the home-screen widget, once, in the chat of the character who is closest to the user. */
export function WidgetPrompt({ characterId }: { characterId: string }) {
  const [open, setOpen] = useState(false);
  const hasTurn = useGuideTurn(open);

  useEffect(() => {
    if (!isAndroidWidgetSupported || keyValueStore.getString(ASKED_KEY) === 'true') return;
    if (keyValueStore.getString(HIGHEST_RELATIONSHIP_KEY) !== characterId) return;
    const timer = setTimeout(() => setOpen(true), DELAY_MS);
    return () => clearTimeout(timer);
  }, [characterId]);

  useEffect(() => {
    if (hasTurn) keyValueStore.set(ASKED_KEY, 'true');
  }, [hasTurn]);

  return <AddWidgetDrawer open={hasTurn} onClose={() => setOpen(false)} />;
}
