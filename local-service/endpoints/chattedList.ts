/*
 * Builds the list of a user's chats and answers the calls that pin, remove or mark its entries.
 * Listed chats are sorted, cut to a page and turned into entries, each joined from the partner's
 * catalogue record, the active conversation and the bond. Characters and stories take the same
 * path, because a story's record is first brought into the shape of a character's.
 */
import { characterRecord, storyRecord } from '../catalogue/records';
import type { Chat } from '../chat/chats';
import { chatOf, chatsOf, forgetChat } from '../chat/chats';
import { type Endpoints, forUser, type UserCall } from '../endpoint';
import { bondOf } from '../relationship/Bond';
import { pageOf } from './catalogue';

/** What the list shows of the partner, whatever the partner is. */
function profileOf({ partner }: Chat, origin: string) {
  // Having lines marks a partner as a character; one without them is treated as a story.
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

/**
 * The push flag of a chat has three states: undefined for no push message, true for one not yet
 * viewed, false for one that was.
 */
function entryOf(chat: Chat, origin: string) {
  const profile = profileOf(chat, origin);
  const { said, newest } = chat.active;
  return {
    item_id: chat.id,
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

const latestTime = (chat: Chat) => chat.active.newest?.timestamp ?? 0;

const pin = (isPinned: boolean) =>
  forUser(({ body, user }) => {
    chatOf(user, body.item_id).isPinned = isPinned;
  });

/**
 * Takes a function that picks the id, as the two delete calls name it in different fields.
 */
const remove = (id: (body: UserCall['body']) => unknown) =>
  forUser(({ body, user }) => forgetChat(user, id(body)));

export const chattedListEndpoints: Endpoints = {
  '/user/chatted/list': forUser(({ body, user, origin }) => {
    // The flags become 1 and 0, so pinned chats come first; a difference of 0 lets the later time
    // decide.
    const chats = chatsOf(user)
      .filter((chat) => chat.isListed)
      .sort(
        (one, other) => Number(other.isPinned) - Number(one.isPinned) || latestTime(other) - latestTime(one),
      );
    // Cut before the entries are built, so records are made only for the chats on the page.
    return pageOf(chats, body).map((chat) => entryOf(chat, origin));
  }),
  '/user/chatted/pin': pin(true),
  '/user/chatted/unpin': pin(false),
  '/user/chatted/character/delete': remove((body) => body.character_id),
  '/user/chatted/story/delete': remove((body) => body.story_id),
  '/user/chatted/update_push_message_view_time': forUser(({ body, user }) => {
    const chat = chatOf(user, body.character_id);
    // Only true may become false. Setting it on undefined would list a push message that never
    // came.
    if (chat.isPushUnseen) chat.isPushUnseen = false;
  }),
};
