import { mutate } from 'swr';
import { useSessionStore } from '#/account/useSessionStore';
import { chooseRoleCard } from '#/character/roleCard/chooseRoleCard';
import { noteDefaultRoleCard } from '#/character/roleCard/defaultRoleCard';
import { chatRoleCardKey, profileCardKey } from '#/character/roleCard/roleCardKeys';
import { getCreateStore } from '#/create/stores/useCreateStore';
import { i18nKey } from '#/i18n/i18nKey';
import type { ProfileStackParamList } from '#/navigation/routeTypes';
import { wasAnswered } from '#/net/apiResponse';
import { addUserRoleCard, editUserRoleCard, getProfileCardList, setProfileCard } from '#/net/catalogueApi';
import { inTurn } from '#/net/inTurn';
import { addOnce } from '#/net/sendOnce';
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

/** Saves of one card take turns, and each puts what was typed over the newest record that is known. */
const changeCard = (
  key: string,
  typed: Partial<RoleCardForm>,
  send: (form: RoleCardForm) => Promise<RoleCardInfo | null>,
) =>
  inTurn(key, () =>
    mutate<Partial<RoleCardInfo>>(key, async (known = {}) => {
      const form = { ...formOfCard(known), ...typed };
      const { role_pic_url, make_default } = form;
      return { ...known, ...personaOf(form), role_pic_url, make_default, ...(await send(form)) };
    }).catch((error) => {
      // Nobody knows how the card reads now: whoever opens it next has to read it first.
      if (!wasAnswered(error)) void mutate(key, undefined);
      throw error;
    }),
  );

/** Each opening of the editor makes one card at most. */
const makeCard = (
  call: () => Promise<RoleCardInfo | null>,
  update: (card: RoleCardInfo) => Promise<RoleCardInfo | null>,
) =>
  addOnce<Partial<RoleCardInfo>>({
    name: `role card ${getCreateStore(false, 'role_card').getState().filling}`,
    call: async () => (await call()) ?? {},
    list: async () => (await getProfileCardList({ page: 0, size: 200 })).list ?? [],
    idOf: ({ profile_card_id }) => profile_card_id,
    update: async (made) => ({ ...made, ...(await update(made as RoleCardInfo)) }),
  });

const cardOf = (form: RoleCardForm) => ({ ...personaOf(form), make_default: form.make_default });

/** Gives the id of the profile card, where one was made. */
async function write(
  params: EditorParams,
  { form, typed }: Pick<RoleCardEditing, 'form' | 'typed'>,
  update_profile_card: boolean,
) {
  const { profile_card_id = '', character_id = '' } = params;
  const copyOf = (copied: RoleCardForm) => ({ ...personaOf(copied), character_id, update_profile_card });
  switch (modeOf(params)) {
    case 'newCard': {
      const card = cardOf(form);
      const made = await makeCard(
        () => setProfileCard(card),
        (found) => setProfileCard({ ...card, profile_card_id: found.profile_card_id }),
      );
      if (card.make_default) void noteDefaultRoleCard(made.profile_card_id, true);
      return made.profile_card_id;
    }
    case 'editCard':
      await changeCard(profileCardKey(profile_card_id), typed, (newest) =>
        setProfileCard({ ...cardOf(newest), profile_card_id }),
      );
      if (typed.make_default) void noteDefaultRoleCard(profile_card_id, true);
      return undefined;
    case 'newCopy': {
      const add = () => addUserRoleCard(copyOf(form));
      const added = await (update_profile_card ? makeCard(add, () => editUserRoleCard(copyOf(form))) : add());
      triggerRefresh();
      return added?.profile_card_id;
    }
    case 'editCopy': {
      const copy = await changeCard(chatRoleCardKey(character_id), typed, (newest) =>
        editUserRoleCard(copyOf(newest)),
      );
      if (copy?.profile_card_id && update_profile_card) void mutate(profileCardKey(copy.profile_card_id));
      return undefined;
    }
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
      await chooseRoleCard(applyToCharacter, madeId);
      triggerRefresh();
    }
  } catch (error) {
    toastFailure(error, i18nKey('Please try again later'));
  }
  return isStored;
}
