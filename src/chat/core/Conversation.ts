import { useChatPersistStore } from '#/account/useChatPersistStore';
import { clearWithUser } from '#/account/userData';
import { sendEvent } from '#/analytics/sendEvent';
import { i18n } from '#/i18n/i18n';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { makeId } from '#/ui/makeId';
import { branchConversation } from './branchConversation';
import { callsOf } from './callsOf';
import { sendBody } from './chatApi';
import { CHAT_USER_SEND_MESSAGE_EVENT } from './chatConstants';
import { historyOf, reloadHistory } from './chatHistoryPages';
import { commitRetellChoice } from './commitRetellChoice';
import { holdChat } from './createChatCache';
import { cutConversation } from './cutConversation';
import { getChatPreloadCache } from './getChatPreloadCache';
import { getChatStreamingCache } from './getChatStreamingCache';
import { getMsgCache } from './getMsgCache';
import { GREETING_KEY, type IncomingMessage, isLocal, sequenceNumber, settles } from './mergeMessages';
import { isChatMediaMessage } from './messageKinds';
import { normalizeHistoryMessages } from './normalizeHistoryMessages';
import { ReplyReveal } from './ReplyReveal';
import { CHAT_REPLY_MSG_STREAM_URL, CHAT_SEND_MSG_STREAM_URL, ReplyStream } from './ReplyStream';
import { runFollowUps } from './replyFollowUps';
import { reportFailure, showError } from './reportFailure';
import { retellReply } from './retellReply';
import type {
  Chat,
  ChatMessage,
  ChatReply,
  HistoryRecord,
  SearchTracking,
  StreamEvent,
  VoiceRecord,
} from './types';
import { useChatModalStore } from './useChatModalStore';
import { useChatStore } from './useChatStore';

/** How many of the newest messages tell whether a failed one had arrived after all: it may stand far back. */
const RESEND_CHECK = 100;

type PendingMessage = ChatMessage & { id: string };

const nowInSeconds = () => Math.floor(Date.now() / 1000);

/**
 * The one owner of an open chat: whatever asks the service for a reply, or changes what was said, goes through
 * it, one thing at a time. Rows, dialogs and the chat bar only call it; none of them ends a reply by going away.
 */
export class Conversation {
  /** Where the chat was found, when that was a search. */
  searchTracking?: SearchTracking;
  private hasReportedSearch = false;
  /** What is being done now. Aborting it ends a stream; a plain request goes on. */
  private turn?: AbortController;
  /** The shared `isSending` was set here. */
  private marksSending = false;
  private holders = 0;
  /** An answer was lost, and with it perhaps messages that the service holds. */
  private hasLostAnswer = false;
  private readonly stream = new ReplyStream();

  constructor(readonly chat: Chat) {}

  private get rows() {
    return getMsgCache(this.chat.chatKey).getState();
  }

  private get profile() {
    return getChatPreloadCache(this.chat.chatKey).getState();
  }

  /** Voice input marks the chat as sending before it hands its text over, so only a turn of its own counts. */
  handleSend = async (text: string, voice: VoiceRecord = {}): Promise<void> => {
    if (text.trim() && !this.turn) await this.answer((turn) => this.exchange(turn, text, voice));
  };

  handleSendAnotherMsg = async (): Promise<void> => {
    if (this.isFree()) await this.answer((turn) => this.exchange(turn));
  };

  /** A message that failed may have arrived all the same. Until that is known it is not sent, and paid, again. */
  handleResendMessage = async (key: string): Promise<void> => {
    const row = this.rows.messages[key];
    if (row?.status !== 'failed' || row.sender_type !== 'user' || !this.isFree()) return;
    await this.answer(async (turn) => {
      const waiting = this.waitingRow();
      this.rows.addOrUpdateMessages([{ ...row, id: key, status: 'pending' }, waiting]);
      let arrived: HistoryRecord[];
      try {
        arrived = await this.findArrived(row);
      } catch (error) {
        console.warn('check resend history failed, error:', error);
        this.rows.deleteMessages([waiting.id]);
        this.markFailed(key);
        return undefined;
      }
      if (this.turn !== turn) return undefined;
      this.rows.replaceMessages([key, waiting.id], normalizeHistoryMessages(arrived));
      if (arrived.length > 0) return undefined;
      return this.exchange(turn, row.content, {
        voiceFileKey: row.audio_file_key,
        voiceFileUrl: row.audio_file_url,
        durationSecs: row.audio_duration_secs,
      });
    });
  };

  handleRetell = async (key: string): Promise<void> => {
    const row = this.rows.messages[key];
    if (row?.type !== 'message' || row.sender_type === 'user' || !this.isFree()) return;
    await this.answer(() => retellReply(this.chat, key));
  };

  handleBacktrack = async (key: string): Promise<void> => {
    const row = this.rows.messages[key];
    // The service can't cut after a message that it does not have.
    if (row && !isLocal(row) && this.isFree()) await this.take(() => cutConversation(this.chat, row));
  };

  /** Begins a new conversation, from the start or from the message that the chat's dialog asks about. */
  handleStartFromMessage = async (fromStart: boolean): Promise<boolean | undefined> => {
    const failure = i18n.t('Save and Restart failed');
    const target = useChatModalStore.getState().backtrackTargetMsgId;
    if (!fromStart && !target) return false;
    const sequence = fromStart ? GREETING_KEY : this.rows.messages[target!]?.sequence;
    if (!sequence) {
      showError(failure);
      return undefined;
    }
    try {
      await branchConversation(this.chat.chatKey, String(sequence));
      // A reply that is still to come belongs to the conversation that was put away.
      this.endTurn();
      return true;
    } catch (error) {
      console.warn('Save and Restart failed, error:', error);
      showError(String(error) || failure);
      return false;
    }
  };

  /** For as long as somebody shows the chat; gives the function that lets go. */
  hold(): () => void {
    const letGo = holdChat(this.chat.chatKey);
    this.holders += 1;
    if (this.holders === 1) this.open();
    return () => {
      letGo();
      this.holders -= 1;
      if (this.holders === 0) this.close();
    };
  }

  private open(): void {
    if (this.turn) this.markSending(true);
    else void this.settleLeftMessages();
  }

  private close(): void {
    this.markSending(false);
    this.turn?.abort();
  }

  /** Ends what is under way, and whatever it still brings is void. */
  endTurn(): void {
    const { turn } = this;
    this.turn = undefined;
    turn?.abort();
    this.stream.stop();
    getChatStreamingCache(this.chat.chatKey).getState().reset();
    this.markSending(false);
  }

  private markSending(isSending: boolean): void {
    if (this.marksSending !== isSending) useChatStore.getState().setIsSending(isSending);
    this.marksSending = isSending;
  }

  private isFree(): boolean {
    return !this.turn && !useChatStore.getState().isSending;
  }

  /** Does one thing. Until it has ended, however it ends, nothing else begins. */
  private async take<Result>(work: (turn: AbortController) => Promise<Result>): Promise<Result | undefined> {
    const turn = new AbortController();
    this.turn = turn;
    this.markSending(true);
    try {
      return await work(turn);
    } catch (error) {
      console.error('The conversation could not go on:', error);
      return undefined;
    } finally {
      if (this.turn === turn) this.endTurn();
    }
  }

  private async answer(ask: (turn: AbortController) => Promise<ChatReply | undefined>): Promise<void> {
    const reply = await this.take(ask);
    if (reply) runFollowUps(this.chat, reply);
  }

  /** Sends a message, or nothing for one more reply, and puts the answer into the chat. */
  private async exchange(
    turn: AbortController,
    text?: string,
    voice: VoiceRecord = {},
  ): Promise<ChatReply | undefined> {
    const { chatKey, isStory } = this.chat;
    const isStreamed =
      !isStory && this.profile.characterType === 1 && useChatPersistStore.getState().streamReplyEnabled;
    if (text !== undefined) AppEventEmitter.emit(CHAT_USER_SEND_MESSAGE_EVENT, { characterId: chatKey });
    this.profile.setLastMessageFeedback(null);

    const message = text === undefined ? undefined : this.messageRow(text, voice);
    if (message) this.rows.addOrUpdateMessages([message]);
    const waiting = this.waitingRow();
    const reveal = isStreamed ? new ReplyReveal(chatKey) : undefined;
    if (!reveal) this.rows.addOrUpdateMessages([waiting]);

    let reply: ChatReply;
    try {
      await commitRetellChoice(this.chat);
      if (reveal) reply = await this.readReply(turn.signal, reveal, text, voice);
      else if (text === undefined) reply = await callsOf(this.chat).sendAnother();
      else reply = await callsOf(this.chat).send(text, voice);
    } catch (error) {
      this.hasLostAnswer = true;
      reveal?.stop();
      this.rows.deleteMessages([waiting.id]);
      // What became of a message whose chat was closed is seen when that is opened again.
      if (reveal && turn.signal.aborted) return undefined;
      reportFailure(message ? 'send message failed, error:' : 'send another message failed, error:', error);
      if (message) this.markFailed(message.id);
      return undefined;
    }
    if (this.turn !== turn || !this.keep(reply, waiting, message)) return undefined;
    if (message && !reveal) this.reportSearch();
    return reply;
  }

  private async readReply(
    signal: AbortSignal,
    reveal: ReplyReveal,
    text?: string,
    voice: VoiceRecord = {},
  ): Promise<ChatReply> {
    const { chatKey } = this.chat;
    const request =
      text === undefined
        ? { url: CHAT_REPLY_MSG_STREAM_URL, body: { character_id: chatKey, edit_reply: null } }
        : {
            url: CHAT_SEND_MSG_STREAM_URL,
            body: sendBody(chatKey, text, voice.voiceFileKey, voice.durationSecs),
          };
    const end = await new Promise<StreamEvent>((resolve, reject) => {
      const breakOff = () => {
        this.stream.stop();
        reveal.stop();
        reject(new Error('The chat was closed'));
      };
      if (signal.aborted) return breakOff();
      signal.addEventListener('abort', breakOff);
      this.stream
        .start({
          ...request,
          enableInternalState: false,
          onMessageChunk: (chunk) => reveal.add(chunk),
          onMessageEnd: (whole, event) => {
            reveal.end(whole || event.content || '');
            resolve(event);
          },
          onBusinessError: (code) => reject(new Error(`The reply was refused with ${code}`)),
          onNetworkError: () => reject(new Error('The connection broke off')),
        })
        .catch(reject);
    });
    await reveal.done;
    return {
      ...end,
      sequence: undefined,
      reply: {
        sequence: end.message_id === undefined ? undefined : String(end.message_id),
        sender_type: 'character',
        receiver_type: 'user',
        content: reveal.text,
        content_type: 'text',
        timestamp: nowInSeconds(),
      },
    };
  }

  /**
   * What the service has confirmed takes the place of the rows that waited for it. False when the conversation
   * has been exchanged for another one meanwhile.
   */
  private keep({ sequence, reply }: ChatReply, waiting: PendingMessage, message?: PendingMessage): boolean {
    const number = reply.sequence ?? waiting.sequence;
    const records: IncomingMessage[] = [{ ...reply, sequence: number }];
    if (message) {
      const row = this.findSent(message);
      if (!row) return false;
      const { id, status, sentAfter, ...said } = row;
      // A stream tells only the reply's number. The message's own was counted here, from what is shown.
      const told = Number(sequence ?? Number(number) - 1);
      const isBehind = this.hasLostAnswer || !historyOf(this.chat).getState().pages;
      const counted = isBehind ? told : Math.min(sequenceNumber(row), told);
      records.unshift({ ...said, sequence: String(sequence ?? counted) });
      if (isBehind || sequenceNumber(row) < told) void this.catchUp();
    }
    this.rows.replaceMessages([waiting.id, ...(message ? [message.id] : [])], records);
    getChatStreamingCache(this.chat.chatKey).getState().reset();
    this.profile.clearInspirationData();
    if (message) {
      useChatStore.getState().incrementChatSessionRoundCount();
      AppEventEmitter.emit('CHATTED_LIST_REFRESH');
    }
    return true;
  }

  /** The row of a message on its way. A page of the history may have settled it already, under its number. */
  private findSent(message: PendingMessage): ChatMessage | undefined {
    const { messages } = this.rows;
    return (
      messages[message.id] ?? Object.values(messages).find((row) => !isLocal(row) && settles(row, message))
    );
  }

  /** Loads what the service holds and this device has not seen. */
  private async catchUp(): Promise<void> {
    try {
      await reloadHistory(this.chat);
      this.hasLostAnswer = false;
    } catch {
      // Tried again with the next message.
    }
  }

  /** The newest messages when this one is among them and was answered; else none. */
  private async findArrived(row: ChatMessage): Promise<HistoryRecord[]> {
    const records = await callsOf(this.chat).getHistory(0, RESEND_CHECK, i18n.language);
    const index = records.findIndex((record) => settles(record, row));
    return index >= 0 && index < records.length - 1 ? records : [];
  }

  /** Messages that were on their way when the chat was closed: the history tells what became of them. */
  private async settleLeftMessages(): Promise<void> {
    const left = Object.entries(this.rows.messages).filter(
      ([, row]) => row.status === 'pending' && row.sender_type === 'user',
    );
    if (left.length === 0) return;
    await reloadHistory(this.chat).catch(() => {});
    for (const [key] of left) this.markFailed(key);
  }

  /** Unless the history has shown meanwhile that the message arrived. */
  private markFailed(key: string): void {
    const row = this.rows.messages[key];
    if (row?.status === 'pending') this.rows.addOrUpdateMessages([{ ...row, id: key, status: 'failed' }]);
  }

  private reportSearch(): void {
    const { contentId, sessionId } = this.searchTracking ?? {};
    if (this.hasReportedSearch || contentId !== this.chat.chatKey) return;
    this.hasReportedSearch = true;
    sendEvent('search_content_chat', { content_id: contentId, session_id: sessionId });
  }

  private messageRow(content: string, { voiceFileKey, voiceFileUrl, durationSecs }: VoiceRecord) {
    const settled = Object.values(this.rows.messages).filter(
      (row) => !isLocal(row) && !isChatMediaMessage(row),
    );
    return {
      ...this.localRow(content),
      sender_type: 'user',
      receiver_type: callsOf(this.chat).partner,
      content_type: voiceFileKey || voiceFileUrl ? 'voice' : 'text',
      audio_file_key: voiceFileKey,
      audio_file_url: voiceFileUrl,
      audio_duration_secs: durationSecs,
      sentAfter: settled.length > 0 ? Math.max(...settled.map(sequenceNumber)) : undefined,
    };
  }

  /** Shows that the other side is writing. */
  private waitingRow() {
    return { ...this.localRow('...'), sender_type: 'character', receiver_type: 'user', content_type: 'text' };
  }

  private localRow(content: string) {
    return {
      id: makeId(),
      type: 'message' as const,
      status: 'pending' as const,
      sequence: String(this.rows.getLastSequenceNum() + 1),
      content,
      timestamp: nowInSeconds(),
    };
  }
}

const conversations = new Map<string, Conversation>();

clearWithUser(() => {
  for (const conversation of conversations.values()) conversation.endTurn();
});

/** The owner of a chat, the same for all who show it. */
export function conversationOf(chat: Chat): Conversation {
  const name = `${chat.isStory ? 'story' : 'character'} ${chat.chatKey}`;
  let conversation = conversations.get(name);
  if (!conversation) {
    conversation = new Conversation(chat);
    conversations.set(name, conversation);
  }
  return conversation;
}
