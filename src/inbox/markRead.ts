/** Reading changes the cached list and status at once; then the service has its say. */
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

const withRead = (pages: InboxMessagePage[], isMeant: (message: InboxMessage) => boolean) =>
  pages.map((page) => ({
    ...page,
    list: page.list.map((message) =>
      isMeant(message) ? { ...message, read_time: dayjs().unix() } : message,
    ),
  }));

/** Puts the change back if `refetch` fails. That is no hook's: it would only run while the hook's page is open. */
const changeAndRefetch = <Data>(
  key: string | object,
  change: (shown: Data) => Data,
  refetch: (cached?: Data) => Promise<Data | undefined>,
) =>
  mutate<Data | undefined>(key, refetch, {
    optimisticData: (_, shown) => shown && change(shown),
    revalidate: false,
  }).catch(() => undefined);

/** For a message whose detail has come: that is how the service learns that it was read. */
export async function markMessageRead(tab: InboxTab, id: MessageId, userId: string): Promise<void> {
  const keyOf = pageKeysOf(tab, userId);
  const refetchPage = async (_: unknown, index: number) => {
    const page = await tabs[tab].getPage(keyOf(index).req);
    // Each page is cached by itself too, and one that differs there would be fetched again with the next.
    await mutate(keyOf(index), page, { revalidate: false });
    return page;
  };
  let wasLastUnread = false;
  await changeAndRefetch<InboxMessagePage[]>(
    unstable_serialize(keyOf),
    (pages) => {
      wasLastUnread = pages.every(({ list }) =>
        list.every((other) => other.message_id === id || other.read_time),
      );
      return withRead(pages, ({ message_id }) => message_id === id);
    },
    async (pages) => pages && Promise.all(pages.map(refetchPage)),
  );
  if (!isStillUser(userId)) return;
  await changeAndRefetch<InboxUnreadStatus>(
    getUnreadMessageStatusKey(userId),
    (status) => (wasLastUnread ? { ...status, [tabs[tab].flag]: false } : status),
    async () => requireData(await getUnreadMessageStatus(), 'No unread status'),
  );
}

/** Settles when the service has agreed, without waiting for what is fetched after that. */
export async function markAllRead(tab: InboxTab, userId: string): Promise<void> {
  await readAllMessages([tabs[tab].type]);
  void mutate<InboxUnreadStatus>(getUnreadMessageStatusKey(userId), (status) => {
    if (!status) return undefined;
    const rest = { ...status, [tabs[tab].flag]: false };
    return tabNames.some((name) => rest[tabs[name].flag]) ? rest : { ...rest, unread_messages: false };
  });
  void mutate<InboxMessagePage[]>(
    unstable_serialize(pageKeysOf(tab, userId)),
    (pages) => pages && withRead(pages, ({ read_time }) => read_time === 0),
  );
}
