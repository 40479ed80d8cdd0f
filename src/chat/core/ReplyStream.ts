import { createStore } from 'zustand/vanilla';
import type { StreamEvent } from '#/chatdata/types';
import { OUT_OF_GEMS } from '#/net/apiResponse';
import { BASE_API_URL } from '#/net/http';
import { openOutOfGemsNotice } from '#/net/openOutOfGemsNotice';
import { getStreamHeaders, readEventStream } from '#/net/readEventStream';
import { showToast } from '#/ui/toasts/showToast';

export const CHAT_SEND_MSG_STREAM_URL = `${BASE_API_URL}/chat/send_msg_stream`;
export const CHAT_REPLY_MSG_STREAM_URL = `${BASE_API_URL}/chat/reply_msg_stream`;

/** A phone that changes networks is not told that its connection is dead: so long a silence tells it. */
const SILENCE_MS = 120_000;

export interface StreamRequest {
  /** Without an address nothing is opened. */
  url?: string;
  method?: string;
  headers?: Record<string, string>;
  /** An object is sent as JSON. */
  body?: object | string;
}

export interface StreamOptions<Event extends StreamEvent = StreamEvent> extends StreamRequest {
  /** False keeps no texts for a screen: the stream only calls back. */
  enableInternalState?: boolean;
  getContent?: (event: Event) => string | undefined;
  getFinalContent?: (event: Event) => string | undefined;
  getStatusCode?: (event: Event) => number | undefined;
  autoShowErrorToast?: boolean;
  autoHandleGemNotEnough?: boolean;
  onMessageChunk?: (chunk: string, event: Event) => void;
  onMessageEnd?: (text: string, event: Event) => void;
  onBusinessError?: (statusCode: number | undefined, event: Event) => void;
  /** The connection failed, or closed before the reply had ended. */
  onNetworkError?: () => void;
  /** Events of any other name. */
  onEvent?: (name: string, event: Event) => void;
}

interface StreamState {
  /** A connection is open. */
  isActive: boolean;
  streamingContent: string;
  finalContent: string | null;
  isWaitingForFirstChunk: boolean;
  isStreaming: boolean;
}

const noTexts = {
  streamingContent: '',
  finalContent: null,
  isWaitingForFirstChunk: false,
  isStreaming: false,
};

/** Reads replies that come as a stream, one at a time. It tells of each end once, and never connects again. */
export class ReplyStream<Event extends StreamEvent = StreamEvent> {
  readonly state = createStore<StreamState>()(() => ({ isActive: false, ...noTexts }));
  private connection?: AbortController;
  private text = '';

  /** Opens a stream in place of the one that is open. Done once it is asked for; fails without a session. */
  async start(options: StreamOptions<Event>): Promise<void> {
    const { url, method = 'POST', body, enableInternalState = true } = options;
    if (!url) return;
    this.stop();
    this.reset();
    const connection = new AbortController();
    this.connection = connection;
    this.state.setState({ isActive: true, isWaitingForFirstChunk: enableInternalState });

    let headers: Record<string, string>;
    try {
      headers = { ...(await getStreamHeaders()), ...options.headers };
    } catch (error) {
      if (this.connection === connection) this.stop();
      throw error;
    }
    // Meanwhile it may have been stopped, or another one started.
    if (this.connection !== connection) return;

    const end = (error?: unknown) => {
      if (this.connection !== connection) return;
      console.warn('The reply stream broke off:', error ?? 'it closed without an end');
      this.stop();
      options.onNetworkError?.();
    };
    let silence = setTimeout(end, SILENCE_MS);
    readEventStream({
      url,
      method,
      headers,
      body: typeof body === 'object' ? JSON.stringify(body) : body,
      signal: connection.signal,
      onEvent: (event) => {
        clearTimeout(silence);
        silence = setTimeout(end, SILENCE_MS);
        if (this.connection === connection) this.handle(event, options);
      },
    })
      .finally(() => clearTimeout(silence))
      .then(() => end(), end);
  }

  /** Closes the open stream without a word to anybody. */
  stop(): void {
    const { connection } = this;
    this.connection = undefined;
    this.state.setState({ isActive: false, isStreaming: false, isWaitingForFirstChunk: false });
    connection?.abort();
  }

  /** Forgets the texts of the last stream. */
  reset(): void {
    this.text = '';
    this.state.setState(noTexts);
  }

  private handle(event: Event, options: StreamOptions<Event>): void {
    const {
      enableInternalState = true,
      getContent = ({ content }) => content,
      getFinalContent = ({ full_content, content }) => full_content ?? content,
      getStatusCode = ({ status_code }) => status_code,
    } = options;
    const show = (texts: Partial<StreamState>) => enableInternalState && this.state.setState(texts);

    switch (event?.event) {
      case 'message': {
        const chunk = getContent(event);
        if (!chunk) return;
        this.text += chunk;
        show({ streamingContent: this.text, isStreaming: true, isWaitingForFirstChunk: false });
        options.onMessageChunk?.(chunk, event);
        return;
      }
      case 'message_end': {
        const text = getFinalContent(event) ?? this.text;
        this.stop();
        show({ finalContent: text, streamingContent: '' });
        options.onMessageEnd?.(text, event);
        return;
      }
      case 'error': {
        const code = getStatusCode(event);
        this.stop();
        showRefusal(code, event.content, options);
        options.onBusinessError?.(code, event);
        return;
      }
      default:
        if (event?.event) options.onEvent?.(event.event, event);
    }
  }
}

function showRefusal<Event extends StreamEvent>(
  code: number | undefined,
  text: unknown,
  { autoShowErrorToast = true, autoHandleGemNotEnough = true }: StreamOptions<Event>,
): void {
  if (code === OUT_OF_GEMS) {
    if (autoHandleGemNotEnough) openOutOfGemsNotice();
  } else if (typeof text === 'string' && text && autoShowErrorToast) {
    showToast({ type: 'error', text2: text, position: 'top', visibilityTime: 3000 });
  }
}
