import { useCompareUserRoleCard } from '#/character/roleCard/useChatRoleCard';
import { useModule } from '#/lib/useModule';
import type { RoleCardInfo } from '#/net/types';

const loadDrawer = () => import('#/character/roleCard/drawer/UserRoleCard');

interface Props {
  characterId: string;
  roleCard?: RoleCardInfo | null;
  open: boolean;
  onClose: () => void;
}

/** Its code is fetched when it is first opened. */
export function HtmlRoleCardDrawer({ roleCard, ...props }: Props) {
  const drawer = useModule(props.open, loadDrawer);
  const isInStep = useCompareUserRoleCard(props.open ? roleCard : null);
  return drawer && <drawer.UserRoleCard {...props} compareUserRoleCard={isInStep} />;
}
