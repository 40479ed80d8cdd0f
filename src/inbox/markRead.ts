/**
 * Reading changes the cached list and status at once; then the service has its say. No hook takes part: a
 * hook's `mutate` follows its key to another tab, fetches only while its page is open, and hides a failure.
 */
import dayjs from 'dayjs';
import { mutate } from 'swr';
import { unstable_serialize } from 'swr/infinite';
import { requireData } from '#/net/requireData';
import { isStillUser } from '#/stores/useUserStore';
import {
  getUnreadMessageStatus,
  getUnreadMessageStatusKey,
  type InboxMessage,
  type InboxMessagePage,
  type InboxUnreadStatus,
  type MessageId,
  readAllMessages,
} from './inboxApi';
import { type InboxTab, pageKeysOf, tabNames, tabs } from './tabs';

interface Change<Data> {
  change: (shown: Data) => Data;
  /** Undoes the change if the service can't be asked afterwards. */
  putBack: boolean;
}

async function changeAndRefetch<Data>(
  key: string | object,
  refetch: (cached?: Data) => Promise<Data | undefined>,
  { change, putBack }: Change<Data>,
): Promise<void> {
  await mutate<Data | undefined>(key, refetch, {
    optimisticData: (_, shown) => shown && change(shown),
    rollbackOnError: putBack,
    revalidate: false,
    throwOnError: false,
  });
}

async function changeList(tab: InboxTab, userId: string, change: Change<InboxMessagePage[]>): Promise<void> {
  if (!isStillUser(userId)) return;
  const keyOf = pageKeysOf(tab, userId);
  const refetchPage = async (_: unknown, index: number) => {
    const page = await tabs[tab].getPage(keyOf(index).req);
    // Each page is cached by itself too, and one that differs there would be fetched again with the next.
    if (isStillUser(userId)) await mutate(keyOf(index), page, { revalidate: false });
    return page;
  };
  await changeAndRefetch(
    unstable_serialize(keyOf),
    async (pages) => pages && Promise.all(pages.map(refetchPage)),
    change,
  );
}

async function changeStatus(userId: string, change: Change<InboxUnreadStatus>): Promise<void> {
  if (isStillUser(userId))
    await changeAndRefetch(
      getUnreadMessageStatusKey(userId),
      async () => requireData(await getUnreadMessageStatus(), 'No unread status'),
      change,
    );
}

const withRead = (pages: InboxMessagePage[], isMeant: (message: InboxMessage) => boolean) =>
  pages.map((page) => ({
    ...page,
    list: page.list.map((message) =>
      isMeant(message) ? { ...message, read_time: dayjs().unix() } : message,
    ),
  }));

/** For a message whose detail has come: that is how the service learns that it was read. */
export async function markMessageRead(tab: InboxTab, id: MessageId, userId: string): Promise<void> {
  let wasLastUnread = false;
  await changeList(tab, userId, {
    change(pages) {
      wasLastUnread = pages.every(({ list }) =>
        list.every((other) => other.message_id === id || other.read_time),
      );
      return withRead(pages, ({ message_id }) => message_id === id);
    },
    putBack: true,
  });
  await changeStatus(userId, {
    change: (status) => (wasLastUnread ? { ...status, [tabs[tab].flag]: false } : status),
    putBack: true,
  });
}

/** Settles when the service has agreed, without waiting for what is fetched after that. */
export async function markAllRead(tab: InboxTab, userId: string): Promise<void> {
  await readAllMessages([tabs[tab].type]);
  void changeStatus(userId, {
    change(status) {
      const rest = { ...status, [tabs[tab].flag]: false };
      return tabNames.some((name) => rest[tabs[name].flag]) ? rest : { ...rest, unread_messages: false };
    },
    putBack: false,
  });
  void changeList(tab, userId, {
    change: (pages) => withRead(pages, ({ read_time }) => read_time === 0),
    putBack: false,
  });
}
