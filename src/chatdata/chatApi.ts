import { listOf, recordsOf } from '#/lib/shapes';
import { authPost, postForEnvelope } from '#/net/authClient';
import { whileMaking } from '#/net/http';
import { parseJson } from '#/net/parseJson';
import { authRead, readRecord } from '#/net/reads';
import { requireData } from '#/net/requireData';
import { deleteOnce, sendOnce } from '#/net/sendOnce';
import { appendFile, type FormFile } from '#/platform/files/files';
import type {
  ChatReply,
  ChatSearchResult,
  ChattedItem,
  HistoryRecord,
  InspirationData,
  MessageFeedback,
  MsgFeedbackType,
  SavedConversationList,
  VoiceInputResult,
} from './types';

/** While one of these calls runs, nothing else can be said in its chat: none may wait for a dead connection. */
const askChat = <T>(path: string, body: unknown, headers?: Record<string, string>) =>
  authPost<T>(path, body, { ...whileMaking, headers });

// History. A cursor asks for the page that ends with that message; 0 and Infinity ask for the newest one.

const cursorText = (cursor: number) => (cursor === Infinity ? '0' : String(cursor));

/** Fields that say what a message is: a text that somebody wrote must not change them. */
const ownFields = new Set([
  'id',
  'type',
  'sequence',
  'status',
  'sender_type',
  'receiver_type',
  'content',
  'content_type',
  'timestamp',
  'audio_file_url',
  'audio_file_key',
  'audio_duration_secs',
  'image_media_items',
  'video_media_items',
  'image_sequence',
  'video_sequence',
  'mediaItems',
  'currentMediaIndex',
  'retellHistory',
  'currentRetellIndex',
  'sentAfter',
]);

/** Their content is JSON that the service wrote. */
const serviceRecords = ['relationship_reward', 'call_record'];

function parseFields(text: string): object | undefined {
  if (!/^\s*[[{]/.test(text)) return undefined;
  try {
    return parseJson(text);
  } catch {
    return undefined;
  }
}

/** Rewards and calls travel as JSON in a text field; their fields belong on the record itself. */
function unfold(record: HistoryRecord): HistoryRecord {
  const isFromService = serviceRecords.includes(record.content_type);
  const unfolded: Record<string, unknown> = { ...record };
  for (const value of Object.values(record)) {
    if (typeof value !== 'string') continue;
    for (const [field, inner] of Object.entries(parseFields(value) ?? {})) {
      if (field !== '__proto__' && (isFromService || !ownFields.has(field))) unfolded[field] = inner;
    }
  }
  return unfolded as unknown as HistoryRecord;
}

/** An answer that is no list must not pass for an empty chat. */
async function askHistory(path: string, body: unknown): Promise<HistoryRecord[]> {
  const page = await authRead<HistoryRecord[]>(path, body, whileMaking);
  return recordsOf(requireData(Array.isArray(page) ? page : null, 'No chat history found'));
}

export async function chatHistory(
  character_id: string,
  cursor: number,
  size: number,
  language_code: string,
  include_media = false,
): Promise<HistoryRecord[]> {
  const body = { character_id, sequence: cursorText(cursor), size, language_code, include_media };
  return (await askHistory('/chat/history', body)).map(unfold);
}

export async function storyHistory(
  story_id: string,
  cursor: number,
  size: number,
  language_code: string,
): Promise<HistoryRecord[]> {
  const body = { story_id, sequence: cursorText(cursor), size, language_code };
  return askHistory('/chat/story/history', body);
}

export interface ChatSearchRequest {
  character_id?: string;
  story_id?: string;
  conversation_id?: string;
  chat_mode: 'root' | 'conversation' | 'rich' | 'story';
  query: string;
  last_sequence?: string | number;
}

export const searchChatHistory = async (request: ChatSearchRequest) =>
  requireData(
    await authRead<ChatSearchResult>('/chat/search_history', request),
    'No chat search history found',
  );

// Messages and replies.

const audioFields = (key?: string, duration?: number) => ({
  ...(key && { audio_file_key: key }),
  ...(typeof duration === 'number' && { audio_duration_secs: duration }),
});

/** What a character's chat is sent, with and without a stream. */
export const sendBody = (character_id: string, content: string, audioKey?: string, duration?: number) => ({
  character_id,
  content,
  ...audioFields(audioKey, duration),
});

/** An answer without the reply itself is a failure: nothing could take the place of the row that waits for it. */
async function askForReply(path: string, body: unknown, failure: string): Promise<ChatReply> {
  const answer = await askChat<ChatReply>(path, body);
  return requireData(typeof answer?.reply?.content === 'string' ? answer : null, failure);
}

const NO_REPLY = 'handleSendInspiration error: empty response';

export const sendMessage = (characterId: string, content: string, audioKey?: string, secs?: number) =>
  askForReply('/chat/send_msg', sendBody(characterId, content, audioKey, secs), NO_REPLY);

export const sendStoryMessage = (story_id: string, content: string, audioKey?: string, secs?: number) =>
  askForReply(
    '/chat/story/send_msg',
    {
      story_id,
      content,
      ...audioFields(audioKey, secs),
    },
    NO_REPLY,
  );

const NO_OTHER_REPLY = 'Send another message failed';

export const sendAnotherMsg = (character_id: string) =>
  askForReply('/chat/reply_msg', { character_id }, NO_OTHER_REPLY);

export const sendAnotherMsgStory = (story_id: string) =>
  askForReply('/chat/story/reply_msg', { story_id }, NO_OTHER_REPLY);

const NO_RETELL = 'handleRetell error: empty response';

export const retell = (character_id: string, sequence: string) =>
  askForReply('/chat/retell', { character_id, sequence }, NO_RETELL);

export const retellStory = (story_id: string, sequence: string) =>
  askForReply('/chat/story/retell', { story_id, sequence }, NO_RETELL);

export interface EditMessageRequest {
  /** The id of the story in a story's chat. */
  character_id: string;
  sequence: string;
  sender_type: string;
  content: string;
}

export const editMessage = async (request: EditMessageRequest) =>
  requireData(await askChat('/chat/edit_reply', request), 'Edit message failed');

export const editStoryMessage = async (request: EditMessageRequest) =>
  requireData(await askChat('/chat/story/edit_reply', request), 'Edit message failed');

/** The service drops everything after this message. */
export const backtrack = (character_id: string, sequence: string) =>
  askChat('/chat/backtrack', { character_id, sequence });

export const backtrackStory = (story_id: string, sequence: string) =>
  askChat('/chat/story/backtrack', { story_id, sequence });

export async function voiceInputAsr({ voice, language_code }: { voice: FormFile[]; language_code?: string }) {
  const form = new FormData();
  for (const file of voice) await appendFile(form, 'voice', file);
  if (language_code) form.append('language_code', language_code);
  return requireData(
    await askChat<VoiceInputResult>('/chat/voice_input_asr', form, { 'Content-Type': 'multipart/form-data' }),
    'voice_input_asr error: empty response',
  );
}

export const genInspiration = (
  character_id: string,
  size: number,
  language_code: string,
  is_refresh = false,
  nsfw = false,
) =>
  postForEnvelope<InspirationData>(
    '/chat/gen_inspiration',
    { character_id, size, language_code, is_refresh, nsfw },
    whileMaking,
  );

// Likes and dislikes. A reply is named by its sequence, as a number.

export const getMessageFeedback = (request: { character_id: string; msg_id: number }) =>
  authRead<MessageFeedback>('/message/feedback_status', request);

export const getStoryFeedback = (request: { story_id: string; character_id?: string; msg_id: number }) =>
  authRead<MessageFeedback>('/message/story/feedback_status', request);

interface FeedbackChange {
  msg_id: number;
  /** The flag's new value. */
  status: boolean;
  text_model_id: string;
  feedback_type: MsgFeedbackType;
  /** Chosen reasons, as a JSON list. */
  feedback_options?: string;
  feedback_other?: string;
}

export const addMessageLikeOrFeedback = (request: FeedbackChange & { character_id: string }) =>
  authPost('/message/feedback', request);

export const addStoryLikeOrFeedback = (request: FeedbackChange & { story_id: string }) =>
  authPost('/message/story/feedback', request);

// The list of chats.

export interface ChattedListRequest {
  size: number;
  language_code: string;
  /** From 0. */
  page?: number;
}

/** What each field holds. */
const chattedItem: Required<ChattedItem> = {
  item_id: '',
  item_type: 'character',
  chat_mode: '',
  game_id: '',
  item_name: '',
  face_url: '',
  image_url: '',
  animated_image_url: '',
  introduction: '',
  greeting: '',
  last_message_content: '',
  latest_time: 0,
  message_num: 0,
  is_pinned: false,
  is_push_message: false,
  is_push_message_viewed: false,
  current_streak_days: 0,
  character_type: 0,
  content_type: 0,
  nsfw: false,
  img_primary_color: '',
  is_translated: false,
  lang: '',
  public_background: '',
  min_context_length: 0,
  tag_ids: [''],
  version_change: false,
  creator_id: '',
  user_id: '',
  creator: { user_id: '' },
  nickname: '',
};

export const toChattedItems = (list: ChattedItem[] | null): ChattedItem[] => listOf(chattedItem, list);

export const getUserChattedList = async (request: ChattedListRequest): Promise<ChattedItem[]> =>
  toChattedItems(await authRead<ChattedItem[]>('/user/chatted/list', request));

export const getUserChattedListKey = (request: ChattedListRequest, userId: string) => (page: number) => ({
  endpoint: '/user/chatted/list',
  req: { ...request, page },
  userId,
});

export const updatePushMessageViewed = (request: { character_id: string; message_id?: string }) =>
  authPost('/user/chatted/update_push_message_view_time', request);

export async function updatePushNotificationViewed(message_id: string): Promise<void> {
  await authPost('/notification/record_view', { message_id });
}

type ChattedItemName = Pick<ChattedItem, 'item_id' | 'item_type' | 'chat_mode' | 'game_id'>;

const pinBody = ({ item_id, item_type, chat_mode, game_id }: ChattedItemName) =>
  item_type === 'game' ? { item_type, game_id } : { item_id, item_type, chat_mode };

const sendPin = (path: string, item: ChattedItemName) =>
  sendOnce(`pin chat ${JSON.stringify(pinBody(item))}`, () => authPost(path, pinBody(item)));

export const updateChatPinned = (item: ChattedItemName) => sendPin('/user/chatted/pin', item);

export const updateChatUnpinned = (item: ChattedItemName) => sendPin('/user/chatted/unpin', item);

export const deleteUserChattedCharacter = (character_id: string, chat_mode: string) =>
  authPost('/user/chatted/character/delete', { character_id, chat_mode });

export const deleteUserChattedStory = (story_id: string) =>
  authPost('/user/chatted/story/delete', { story_id });

export const deleteUserChattedGame = (game_id: string) => authPost('/user/chatted/game/delete', { game_id });

// What a character is to remember, sharing, reports.

export const getPinnedMemory = (character_id: string) =>
  readRecord<{ pin_memory_content: string }>(
    '/character_memory/get_pin_memory',
    { character_id },
    { pin_memory_content: '' },
  );

export const updatePinnedMemory = (request: { character_id: string; pin_memory_content: string }) =>
  postForEnvelope('/character_memory/update_pin_memory', request);

export async function getPinMemoryLimit(character_id: string): Promise<number> {
  const path = '/character_memory/pin_memory/limit';
  const limit = (await authRead<{ pin_memory_limit?: unknown }>(path, { character_id }))?.pin_memory_limit;
  return typeof limit === 'number' && limit > 0 ? limit : 2000;
}

export const addMemoryReport = (plot_id: string, reason: string) =>
  authPost('/plot/report', { plot_id, reason });

export const shareMsgStats = (
  item_id: string,
  item_type: 'character' | 'story',
  shared_msg_sequences: number[],
  channel: string,
) => postForEnvelope('/chat/share', { item_id, item_type, shared_msg_sequences, channel });

// Saved conversations: a new one begins from a message, and the current one is kept.

export const saveAndRestartChatCreate = async (
  character_id: string,
  branch_from_sequence: string,
  conversation_name: string,
) =>
  requireData(
    await authPost<{ initial_messages?: HistoryRecord[] }>('/conversation/branch', {
      character_id,
      branch_from_sequence,
      conversation_name,
    }),
    'handleCreateStartFromMessage error: empty response',
  );

export const saveAndRestartChatGetList = async (character_id: string) =>
  requireData(
    await authRead<SavedConversationList>('/conversation/list', { character_id }),
    'handleGetStartFromMessageList error: empty response',
  );

export const saveAndRestartChatSwitch = async (conversation_id: string) =>
  requireData(
    await authPost('/conversation/switch', { conversation_id }),
    'handleSwitchStartFromMessage error: empty response',
  );

export const saveAndRestartChatRename = (conversation_id: string, conversation_name: string) =>
  sendOnce(`rename conversation ${conversation_id}`, async () => {
    const request = { conversation_id, conversation_name };
    const data = await authPost<{ message?: string }>('/conversation/rename', request);
    if (data?.message !== 'success') throw new Error('saveAndRestartChat rename error: empty response');
  });

export const saveAndRestartChatDelete = (conversation_id: string) =>
  deleteOnce(`conversation ${conversation_id}`, async () =>
    requireData(
      await authPost('/conversation/delete', { conversation_id }),
      'handleDeleteStartFromMessage error: empty response',
    ),
  );
