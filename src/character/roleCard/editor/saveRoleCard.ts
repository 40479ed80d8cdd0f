import { mutate } from 'swr';
import { useSessionStore } from '#/account/useSessionStore';
import { chatRoleCardKey, profileCardKey } from '#/character/roleCard/roleCardKeys';
import { getCreateStore } from '#/create/stores/useCreateStore';
import { i18nKey } from '#/i18n/i18nKey';
import type { ProfileStackParamList } from '#/navigation/routeTypes';
import {
  addUserRoleCard,
  editUserRoleCard,
  getProfileCardList,
  selectUserRoleCard,
  setProfileCard,
} from '#/net/catalogueApi';
import { requireData } from '#/net/requireData';
import { addOnce, sendOnce } from '#/net/sendOnce';
import type { RoleCardInfo } from '#/net/types';
import { toastFailure } from '#/ui/toasts/toastFailure';
import { formOfCard, personaOf, type RoleCardForm } from './roleCardForm';
import type { RoleCardEditing } from './useRoleCardForm';

export type EditorParams = NonNullable<ProfileStackParamList['EditRoleCard']>;

export function modeOf({ profile_card_id, character_id, addRoleCard }: EditorParams) {
  if (profile_card_id) return 'editCard';
  if (!character_id) return 'newCard';
  return addRoleCard ? 'newCopy' : 'editCopy';
}

const triggerRefresh = () => useSessionStore.getState().triggerRefresh();

/** Saves of one card take turns, and each puts what was typed over what is stored now, maybe from another device. */
const changeCard = (
  key: string,
  typed: Partial<RoleCardForm>,
  send: (form: RoleCardForm) => Promise<RoleCardInfo | null>,
) =>
  sendOnce(key, async () => {
    // The editor reads it again. Where it can't, the card is as it was last known.
    await mutate(key);
    return mutate<Partial<RoleCardInfo>>(key, async (known = {}) => {
      const form = { ...formOfCard(known), ...typed };
      return { ...known, ...form, ...personaOf(form), ...(await send(form)) };
    });
  });

/** Each opening of the editor makes one card at most. With an id, `save` changes the one that it has made. */
const makeCard = (save: (madeId?: string) => Promise<RoleCardInfo | null>) =>
  addOnce<Partial<RoleCardInfo>>({
    name: `role card ${getCreateStore(false, 'role_card').getState().filling}`,
    call: async () => (await save()) ?? {},
    list: async () => requireData((await getProfileCardList({ page: 0, size: 200 })).list, 'No role cards'),
    idOf: ({ profile_card_id }) => profile_card_id,
    update: async ({ profile_card_id }) => ({ profile_card_id, ...(await save(profile_card_id)) }),
  });

/** Gives the id of the profile card, where one was made. */
async function write(
  params: EditorParams,
  { form, typed }: Pick<RoleCardEditing, 'form' | 'typed'>,
  update_profile_card: boolean,
) {
  const { profile_card_id, character_id = '' } = params;
  const saveCard = (card: RoleCardForm, id = profile_card_id) =>
    setProfileCard({ ...personaOf(card), make_default: card.make_default, profile_card_id: id });
  const copyOf = (card: RoleCardForm) => ({ ...personaOf(card), character_id, update_profile_card });
  switch (modeOf(params)) {
    case 'newCard': {
      const made = await makeCard((madeId) => saveCard(form, madeId));
      return made.profile_card_id;
    }
    case 'editCard':
      await changeCard(profileCardKey(profile_card_id!), typed, saveCard);
      return undefined;
    case 'newCopy': {
      const save = (madeId?: string) => (madeId ? editUserRoleCard : addUserRoleCard)(copyOf(form));
      const added = await (update_profile_card ? makeCard(save) : save());
      triggerRefresh();
      return added?.profile_card_id;
    }
    case 'editCopy':
      await changeCard(chatRoleCardKey(character_id), typed, async (newest) => {
        const copy = await editUserRoleCard(copyOf(newest));
        if (copy?.profile_card_id && update_profile_card) void mutate(profileCardKey(copy.profile_card_id));
        return copy;
      });
      return undefined;
  }
}

/** Whether the card is stored. Every failure is told to the user. */
export async function saveRoleCard(...writing: Parameters<typeof write>) {
  const [{ applyToCharacter }] = writing;
  let isStored = false;
  try {
    const madeId = await write(...writing);
    // From here on a second try would make a second card.
    isStored = true;
    if (applyToCharacter && madeId) {
      await selectUserRoleCard({ character_id: applyToCharacter, profile_card_id: madeId });
      triggerRefresh();
    }
  } catch (error) {
    toastFailure(error, i18nKey('Please try again later'));
  }
  return isStored;
}
