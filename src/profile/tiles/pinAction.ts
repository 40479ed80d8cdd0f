import Pin from 'lucide-react-native/icons/pin';
import PinOff from 'lucide-react-native/icons/pin-off';
import { i18n } from '#/i18n/i18n';
import { togglePinCharacter } from '#/net/catalogueApi';
import { logFailure } from '#/net/logFailure';
import { sendOnce } from '#/net/sendOnce';
import type { CreatedType } from '#/profile/types';
import { showToast } from '#/ui/toasts/showToast';
import type { MenuAction } from './TileMenu';
import type { Tile } from './useTile';

/** Reads the tile's list again; never fails. */
export type Reload = () => Promise<unknown>;

interface Work {
  id: string;
  type: CreatedType;
}

async function pin({ id, type }: Work, isPinned: boolean, refresh: Reload): Promise<void> {
  const toggle = () => togglePinCharacter(id, type);
  try {
    await sendOnce(`pin ${type} ${id}`, async () => {
      // What the screen showed may have been old.
      if ((await toggle())?.is_pinned === !isPinned) await toggle();
    });
    showToast({ type: 'success', text2: i18n.t(isPinned ? 'Pinned successfully' : 'Unpinned successfully') });
    await refresh();
  } catch (error) {
    logFailure('Error toggling character pin:', error);
    const isFull = String(error).includes('up to 3 pins allowed');
    showToast({
      type: 'error',
      text2: i18n.t(isFull ? 'Up to 3 pins allowed. Unpin one to try again.' : 'Pinned failed'),
    });
  }
}

export const pinAction = (
  tile: Tile,
  { isPinned, ...work }: Work & { isPinned?: boolean },
  refresh: Reload,
): MenuAction => ({
  label: i18n.t(isPinned ? 'Unpin' : 'Pin'),
  icon: isPinned ? PinOff : Pin,
  disabled: tile.isBusy,
  run: () => void tile.whileBusy(() => pin(work, !isPinned, refresh)),
});
