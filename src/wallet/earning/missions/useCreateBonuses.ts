import { useNavigation } from '@react-navigation/native';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { useUserStore } from '#/stores/useUserStore';
import { useAskedOnFocus } from '#/wallet/useAskedOnFocus';
import * as api from '#/wallet/walletApi';
import type { Mission } from './MissionBonus';
import { useClaim } from './useClaim';

const GEMS = 50;

/** The rewards for a first character and a first role card, as far as they are still to be had. */
export function useCreateBonuses(): Mission[] {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const isOffered = useUserStore((state) => !state.hasFreeModelChat);
  const offered = (url: string) => (isOffered ? url : null);

  const firstCharacter = useAskedOnFocus(
    offered(api.createCharacterHasCreatedUrl),
    api.createCharacterHasCreated,
  );
  const character = useClaim(
    offered(api.createCharacterBonusHasClaimedUrl),
    api.createCharacterBonusHasClaimed,
    api.createCharacterBonus,
  );
  const firstRoleCard = useAskedOnFocus(offered(api.roleCardHasCreatedUrl), api.roleCardHasCreated);
  const roleCard = useClaim(
    offered(api.roleCardBonusHasClaimedUrl),
    api.roleCardBonusHasClaimed,
    api.roleCardBonus,
  );

  const toCharacterForm = () => navigation.navigate('CreateStack', { screen: 'ProfileDetail' });
  const toRoleCardForm = () => navigation.navigate('ProfileStack', { screen: 'EditRoleCard', params: {} });

  const missions: Mission[] = [
    {
      ...character,
      isAsking: firstCharacter.isAsking || character.isAsking,
      id: 'character',
      title: t('Create a Private Character'),
      popupTitle: i18nKey('Create a Private Character'),
      description: t('Create your first private character and earn gems.'),
      gems: GEMS,
      todo: firstCharacter.data ? undefined : { text: t('Create'), go: toCharacterForm },
    },
    {
      ...roleCard,
      isAsking: firstRoleCard.isAsking || roleCard.isAsking,
      id: 'roleCard',
      title: t('Create a Role Card'),
      popupTitle: i18nKey('Create a Role Card'),
      description: t('Create your first Role Card and earn gems.'),
      gems: GEMS,
      todo: firstRoleCard.data ? undefined : { text: t('Create'), go: toRoleCardForm },
    },
  ];
  return missions.filter((mission) => isOffered && !mission.isClaimed);
}
