import { useEffect, useState } from 'react';
import { getPlotMessages } from '#/character/memory/plotApi';
import type { ChatMessage } from '#/chatdata/types';

const PAGE_SIZE = 20;

/** Shows the messages of one memory page by page. */
export function useHandlePlotPage(messages: ChatMessage[] | undefined) {
  const [{ cursor, isLoading }, setProgress] = useState({ cursor: PAGE_SIZE, isLoading: false });
  const isAllShown = !!messages && cursor >= messages.length;

  useEffect(() => {
    if (!isLoading || !messages) return;
    getPlotMessages(messages, cursor, PAGE_SIZE).then((page) =>
      setProgress({ cursor: cursor + page.length, isLoading: false }),
    );
  }, [isLoading, messages, cursor]);

  return {
    shown: messages?.slice(0, cursor) ?? [],
    isAllShown,
    isLoading,
    showMore() {
      if (messages && !isAllShown && !isLoading) setProgress({ cursor, isLoading: true });
    },
  };
}
