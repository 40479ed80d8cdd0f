import type { ServiceUser } from '../accounts/users';
import { characterRecord, gameRecord, storyRecord } from '../catalogue/records';
import { type Endpoints, forUser, pageOf, type UserCall } from '../endpoint';
import { playedBy, progressIn } from '../games/progress';
import { type Phone, phoneOf, phonesOf } from '../interactive/miniPhone';
import { bondOf } from '../relationship/Bond';
import type { Chat } from './chats';
import { chatOf, chatsOf, forgetChat } from './chats';

/** What the list shows of the partner, whatever the partner is. */
function profileOf({ partner }: Chat, origin: string) {
  if ('lines' in partner) return characterRecord(partner, origin);
  const story = storyRecord(partner, origin);
  return {
    ...story,
    nickname: story.title,
    greeting: story.opening_remarks,
    introduction: story.summary,
    public_background: '',
    character_type: 2,
    content_type: 1,
  };
}

function entryOf(chat: Chat, origin: string) {
  const profile = profileOf(chat, origin);
  const { said, newest } = chat.active;
  return {
    item_id: chat.id,
    game_id: '',
    item_type: chat.side,
    chat_mode: 'normal',
    item_name: profile.nickname,
    nickname: profile.nickname,
    face_url: profile.face_url,
    image_url: profile.image_url,
    animated_image_url: profile.animated_image_url,
    introduction: profile.introduction,
    greeting: profile.greeting,
    last_message_content: said.at(-1)?.content ?? '',
    latest_time: newest?.timestamp ?? 0,
    message_num: said.length,
    is_pinned: chat.isPinned,
    is_push_message: chat.isPushUnseen !== undefined,
    is_push_message_viewed: chat.isPushUnseen === false,
    current_streak_days: bondOf(chat).streak,
    character_type: profile.character_type,
    content_type: profile.content_type,
    nsfw: profile.nsfw,
    img_primary_color: profile.img_primary_color,
    is_translated: profile.is_translated,
    lang: profile.lang,
    public_background: profile.public_background,
    min_context_length: profile.min_context_length,
    tag_ids: profile.tag_ids,
    creator_id: profile.creator_id,
  };
}

/** A mini phone has a row beside that of the character's chat. */
const phoneEntryOf = ({ chat, texts, isPinned }: Phone, origin: string) => ({
  ...entryOf(chat, origin),
  chat_mode: 'mini_phone',
  last_message_content: texts.at(-1)?.content ?? '',
  latest_time: texts.at(-1)?.timestamp ?? 0,
  message_num: texts.length,
  is_pinned: isPinned,
  is_push_message: false,
  is_push_message_viewed: false,
});

/** The games' rows of the chat list. */
const gameEntriesOf = (user: ServiceUser, origin: string) =>
  playedBy(user).map(({ game, playedAt = 0, isPinned, sessions }) => {
    const { assets, nsfw, version_change } = gameRecord(game, origin, user);
    return {
      item_type: 'game',
      item_id: '',
      game_id: game.id,
      chat_mode: 'normal',
      item_name: game.name,
      introduction: game.introduction,
      image_url: assets.cover.content_url,
      face_url: assets.cover.content_url,
      latest_time: Math.floor(playedAt / 1000),
      message_num: [...sessions.values()].flatMap(({ messages }) => messages).length,
      is_pinned: isPinned,
      creator_id: game.creator,
      nsfw,
      version_change,
    };
  });

const isPhone = (body: UserCall['body']) => body.chat_mode === 'mini_phone';

const pin = (isPinned: boolean) =>
  forUser(({ body, user }) => {
    if (body.item_type === 'game') progressIn(user, body.game_id).isPinned = isPinned;
    else (isPhone(body) ? phoneOf : chatOf)(user, body.item_id).isPinned = isPinned;
  });

const remove = (id: (body: UserCall['body']) => unknown) =>
  forUser(({ body, user }) => {
    if (isPhone(body)) phonesOf(user).delete(String(id(body)));
    else forgetChat(user, id(body));
  });

export const chattedListEndpoints: Endpoints = {
  '/user/chatted/list': forUser(({ body, user, origin }) => {
    const chats = chatsOf(user).filter((chat) => chat.isListed);
    const phones = [...phonesOf(user).values()].filter(({ texts }) => texts.length > 0);
    const entries = [
      ...chats.map((chat) => entryOf(chat, origin)),
      ...phones.map((phone) => phoneEntryOf(phone, origin)),
      ...gameEntriesOf(user, origin),
    ];
    entries.sort(
      (one, other) => Number(other.is_pinned) - Number(one.is_pinned) || other.latest_time - one.latest_time,
    );
    return pageOf(entries, body);
  }),
  '/user/chatted/pin': pin(true),
  '/user/chatted/unpin': pin(false),
  '/user/chatted/character/delete': remove((body) => body.character_id),
  '/user/chatted/story/delete': remove((body) => body.story_id),
  '/user/chatted/update_push_message_view_time': forUser(({ body, user }) => {
    const chat = chatOf(user, body.character_id);
    if (chat.isPushUnseen) chat.isPushUnseen = false;
  }),
};
