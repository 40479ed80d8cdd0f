import { i18nKey } from '#/i18n/i18nKey';
import {
  getEngagementMessageList,
  getEngagementMessageListKey,
  getSystemMessageList,
  getSystemMessageListKey,
  getUserMessageList,
  getUserMessageListKey,
} from './inboxApi';

/** The inbox's lists, in their order on the page, with what the service calls each. */
export const tabs = {
  System: {
    label: i18nKey('System'),
    type: 'system',
    flag: 'unread_system_messages',
    size: 10,
    getKey: getSystemMessageListKey,
    getPage: getSystemMessageList,
  },
  Personal: {
    label: i18nKey('Personal'),
    type: 'user',
    flag: 'unread_user_messages',
    size: 10,
    getKey: getUserMessageListKey,
    getPage: getUserMessageList,
  },
  Engagement: {
    label: i18nKey('Engagement'),
    type: 'engagement',
    flag: 'unread_engagement_messages',
    size: 20,
    getKey: getEngagementMessageListKey,
    getPage: getEngagementMessageList,
  },
} as const;

export type InboxTab = keyof typeof tabs;

export const tabNames = Object.keys(tabs) as InboxTab[];

/** Links may name any tab, or none. */
export const toTab = (name: unknown): InboxTab => tabNames.find((tab) => tab === name) ?? 'System';

export const pageKeysOf = (tab: InboxTab, userId: string) =>
  tabs[tab].getKey({ size: tabs[tab].size }, userId);
