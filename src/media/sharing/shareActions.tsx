import ImageIcon from 'lucide-react-native/icons/image';
import Link from 'lucide-react-native/icons/link';
import { i18n } from '#/i18n/i18n';
import { showToast } from '#/ui/toasts/showToast';
import { ActionIcon } from './shareIcons';
import type { ShareOption } from './types';

/** The buttons that several sheets have before the platforms. */

export const saveImageOption = (onPress: () => unknown): ShareOption => ({
  id: 'save',
  name: i18n.t('Image'),
  icon: <ActionIcon icon={ImageIcon} />,
  onPress,
});

export const copyLinkOption = (onPress: () => unknown): ShareOption => ({
  id: 'copyLink',
  name: i18n.t('Copy Link'),
  icon: <ActionIcon icon={Link} />,
  onPress,
});

/** Tells the user how the saving of a card ended. */
export const announceSaving = (saving: Promise<unknown>): Promise<void> =>
  saving.then(
    () => showToast({ type: 'success', text2: i18n.t('Image saved successfully') }),
    () => showToast({ type: 'error', text2: i18n.t('Failed to save image') }),
  );
