import IdCard from 'lucide-react-native/icons/id-card';
import { useState } from 'react';
import { Pressable, Text } from 'react-native';
import { useStore } from 'zustand';
import { sendEvent } from '#/analytics/sendEvent';
import { useCompareUserRoleCard } from '#/character/roleCard/useChatRoleCard';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useTranslation } from '#/i18n/useTranslation';
import { useModule } from '#/lib/useModule';
import type { RoleCardInfo } from '#/net/types';
import { hapticsFeedbackLight } from '#/ui/controls/haptics';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { RedDot } from './RedDot';

const loadDrawer = () => import('#/character/roleCard/drawer/UserRoleCard');

interface Props {
  characterId: string;
  userRoleCard?: RoleCardInfo | null;
  /** For a chat without a card. */
  fallbackName?: string;
  /** Another card is taken without a question, also when the chat's copy has been changed. */
  switchesAtOnce?: boolean;
  onAnyAction?: () => void;
}

/** Who the user is in this chat, and the way to be somebody else. */
export function RoleCardSection({
  characterId,
  userRoleCard,
  fallbackName,
  switchesAtOnce,
  onAnyAction,
}: Props) {
  const { t } = useTranslation();
  const roleCardRedDot = useStore(getChatPreloadCache(characterId), (state) => state.roleCardRedDot);
  const [isOpen, setIsOpen] = useState(false);
  const drawer = useModule(isOpen, loadDrawer);
  const isInStep = useCompareUserRoleCard(isOpen && !switchesAtOnce ? userRoleCard : null);

  function open() {
    onAnyAction?.();
    hapticsFeedbackLight();
    sendEvent('chat_role_card_click', { character_id: characterId });
    setIsOpen(true);
  }

  return (
    <>
      <Pressable role="button" aria-expanded={isOpen} hitSlop={10} onPress={open} style={styles.pill}>
        <Icon icon={IdCard} size={s(16)} />
        <Text numberOfLines={1} style={styles.name}>
          {userRoleCard?.nickname || fallbackName?.trim() || t('Role Card')}
        </Text>
        {userRoleCard?.need_update && roleCardRedDot && <RedDot />}
      </Pressable>
      {drawer && (
        <drawer.UserRoleCard
          open={isOpen}
          onClose={() => setIsOpen(false)}
          characterId={characterId}
          compareUserRoleCard={isInStep}
        />
      )}
    </>
  );
}

const styles = ScaledSheet.create({
  pill: {
    flexShrink: 1,
    minWidth: 74,
    maxWidth: 160,
    minHeight: 28,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 10,
    borderRadius: 16,
    backgroundColor: colors.shade,
  },
  name: { ...textStyles.small, flexShrink: 1 },
});
