import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import type { StreamEvent } from '#/chatdata/types';
import { ReplyStream, type StreamOptions, type StreamRequest } from './ReplyStream';

/** A reply stream for a screen. A stream keeps the options with which it was started. */
export function useSSEMessageStream<Event extends StreamEvent = StreamEvent>(options: StreamOptions<Event>) {
  const [stream] = useState(() => new ReplyStream<Event>());
  useEffect(() => () => stream.stop(), [stream]);
  return {
    ...useStore(stream.state),
    /** What is given here goes before the options. */
    start: (request?: StreamRequest) => stream.start({ ...options, ...request }),
    stop: () => stream.stop(),
    reset: () => stream.reset(),
  };
}
