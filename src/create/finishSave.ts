import type { NavigationProp } from '@react-navigation/native';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { i18n } from '#/i18n/i18n';
import type { RootStackParamList } from '#/navigation/routeTypes';
import { whenIdle } from '#/platform/device/whenIdle';
import { showToast } from '#/ui/toasts/showToast';

/**
 * What follows the save of a character or story: a word on how it went, and the user's profile. Who has left the
 * creation pages meanwhile stays where they are.
 */
export function finishSave(
  navigation: Pick<NavigationProp<RootStackParamList>, 'navigate' | 'getParent'>,
  { isEdit, is_banned }: { isEdit: boolean; is_banned?: boolean },
): void {
  if (is_banned) showToast({ type: 'error', text2: i18n.t('Character Unavailable') });
  else showToast({ type: 'success', text2: i18n.t(isEdit ? 'Save successfully' : 'Create successfully') });
  if (navigation.getParent()?.isFocused()) navigation.navigate('MainTabs', { screen: 'Profile' });
  if (!isEdit) whenIdle(() => useChatStore.getState().setShowRatingModalAfterLike(true));
}
