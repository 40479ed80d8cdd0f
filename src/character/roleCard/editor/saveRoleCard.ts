import { mutate } from 'swr';
import { useSessionStore } from '#/account/useSessionStore';
import { profileCardKey } from '#/character/roleCard/roleCardKeys';
import { i18nKey } from '#/i18n/i18nKey';
import type { ProfileStackParamList } from '#/navigation/routeTypes';
import { addUserRoleCard, editUserRoleCard, selectUserRoleCard, setProfileCard } from '#/net/catalogueApi';
import { toastFailure } from '#/ui/toasts/toastFailure';
import { personaOf, type RoleCardForm } from './roleCardForm';

export type EditorParams = NonNullable<ProfileStackParamList['EditRoleCard']>;

export function modeOf({ profile_card_id, character_id, addRoleCard }: EditorParams) {
  if (profile_card_id) return 'editCard';
  if (!character_id) return 'newCard';
  return addRoleCard ? 'newCopy' : 'editCopy';
}

const triggerRefresh = () => useSessionStore.getState().triggerRefresh();

/** Gives the id of the profile card, where one was made. */
async function write(params: EditorParams, form: RoleCardForm, update_profile_card: boolean) {
  const { profile_card_id, character_id = '' } = params;
  const card = { ...personaOf(form), make_default: form.make_default };
  const copy = { ...personaOf(form), character_id, update_profile_card };
  switch (modeOf(params)) {
    case 'newCard':
      return (await setProfileCard(card))?.profile_card_id;
    case 'editCard':
      await setProfileCard({ ...card, profile_card_id });
      return undefined;
    case 'newCopy': {
      const added = await addUserRoleCard(copy);
      triggerRefresh();
      return added?.profile_card_id;
    }
    case 'editCopy': {
      const source = (await editUserRoleCard(copy))?.profile_card_id;
      if (source && update_profile_card) void mutate(profileCardKey(source));
      return undefined;
    }
  }
}

/** Whether the card is stored. Every failure is told to the user. */
export async function saveRoleCard(params: EditorParams, form: RoleCardForm, updatesProfile: boolean) {
  let isStored = false;
  try {
    const madeId = await write(params, form, updatesProfile);
    // From here on a second try would make a second card.
    isStored = true;
    if (params.applyToCharacter && madeId) {
      await selectUserRoleCard({ character_id: params.applyToCharacter, profile_card_id: madeId });
      triggerRefresh();
    }
  } catch (error) {
    toastFailure(error, i18nKey('Please try again later'));
  }
  return isStored;
}
