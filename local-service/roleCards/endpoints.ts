import type { ServiceUser } from '../accounts/users';
import { findCharacter, findStory } from '../catalogue/catalogue';
import { type Endpoints, forUser, invalid, page, type UserCall } from '../endpoint';
import { storedUrl } from '../uploads/uploads';
import { type ChatCopy, type ProfileCard, personaOf, roleCardsOf } from './roleCards';

function sentCard<T extends ProfileCard | ChatCopy>(card: T, origin: string) {
  const { version, ...fields } = card;
  return { ...fields, role_pic_url: storedUrl(card.role_pic, origin), dialog_style: [] };
}

function sentCopy(copy: ChatCopy, user: ServiceUser, origin: string) {
  const source = roleCardsOf(user).lookUp(copy.profile_card_id);
  return { ...sentCard(copy, origin), need_update: !!source && source.version !== copy.version };
}

function chatOf(body: { character_id?: unknown }): string {
  const id = String(body.character_id ?? '');
  if (!findCharacter(id) && !findStory(id)) throw invalid('Character does not exist');
  return id;
}

/** Writes the role card of a chat, and with `update_profile_card` a profile card too: its source, or a new one. */
function writeCopy({ body, user, origin }: UserCall, source?: ProfileCard) {
  const chat = chatOf(body);
  const persona = personaOf(body);
  const roleCards = roleCardsOf(user);
  if (body.update_profile_card) {
    const saved = roleCards.save(persona, source?.profile_card_id);
    return sentCopy(roleCards.copy(chat, saved), user, origin);
  }
  const copy = {
    ...persona,
    profile_card_id: source?.profile_card_id ?? '',
    version: source?.version ?? 0,
  };
  roleCards.copies.set(chat, copy);
  return sentCopy(copy, user, origin);
}

export const roleCardEndpoints: Endpoints = {
  '/user/profile_card/list': forUser(({ body, user, origin }) => {
    const { cards } = roleCardsOf(user);
    return {
      list: page(cards, body.page, body.size).map((card) => sentCard(card, origin)),
      total: cards.length,
    };
  }),
  '/user/profile_card/get': forUser(({ body, user, origin }) => {
    const card = roleCardsOf(user).lookUp(body.profile_card_id);
    return card ? sentCard(card, origin) : null;
  }),
  '/user/profile_card/set': forUser(({ body, user, origin }) => {
    const roleCards = roleCardsOf(user);
    const card = roleCards.save(personaOf(body), body.profile_card_id);
    if (typeof body.make_default === 'boolean') {
      roleCards.makeDefault(card.profile_card_id, body.make_default);
    }
    // Telling the characters one's name is the last step of the first run.
    if (user.record.onboarding_status === 'profile_setup') user.record.onboarding_status = 'completed';
    return sentCard(card, origin);
  }),
  '/user/profile_card/set_default': forUser(({ body, user }) =>
    roleCardsOf(user).makeDefault(body.profile_card_id, !!body.make_default),
  ),
  '/user/profile_card/delete': forUser(({ body, user }) => {
    const roleCards = roleCardsOf(user);
    const card = roleCards.find(body.profile_card_id);
    roleCards.cards = roleCards.cards.filter((other) => other !== card);
  }),
  '/character_memory/get_user_profile': forUser(({ body, user, origin }) => {
    const copy = roleCardsOf(user).inUse(chatOf(body));
    return copy ? sentCopy(copy, user, origin) : null;
  }),
  '/character_memory/add_user_profile': forUser((call) => writeCopy(call)),
  '/character_memory/edit_user_profile': forUser((call) => {
    const roleCards = roleCardsOf(call.user);
    return writeCopy(call, roleCards.lookUp(roleCards.inUse(chatOf(call.body))?.profile_card_id));
  }),
  '/character_memory/remove_user_profile': forUser(({ body, user }) => {
    roleCardsOf(user).copies.delete(chatOf(body));
  }),
  '/character_memory/choose_user_profile': forUser(({ body, user, origin }) => {
    const roleCards = roleCardsOf(user);
    const copy = roleCards.copy(chatOf(body), roleCards.find(body.profile_card_id));
    return sentCopy(copy, user, origin);
  }),
  '/character_memory/update_latest_profile': forUser(({ body, user, origin }) => {
    const roleCards = roleCardsOf(user);
    const chat = chatOf(body);
    const copy = roleCards.copy(chat, roleCards.find(roleCards.inUse(chat)?.profile_card_id));
    return sentCopy(copy, user, origin);
  }),
};
