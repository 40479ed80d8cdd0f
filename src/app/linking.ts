import { findFocusedRoute, getStateFromPath, type LinkingOptions } from '@react-navigation/native';
import type { RootStackParamList } from '#/navigation/routeTypes';
import { buildValues } from '#/platform/device/appInfo';
import { parseDeepLinkBoolean } from '#/platform/links/parseDeepLinkBoolean';

/** Pages that a link can open; everything after its "?" becomes the page's parameters. */
const paths = {
  DailyGemEntry: 'profile/daily-gem-entry',
  UserBalance: 'profile/user-balance',
  ChatDetailPage: 'chat/detail',
  // No link leads to these. Loaded again, they open the character's chat, which finds out what kind it is.
  ChatDetailHtml: 'chat/detail',
  Interactive: 'chat/detail',
  MiniPhoneChat: 'chat/detail',
  VoiceCall: 'chat/detail',
  Notification: 'chat/letter',
  ProfileDetail: 'create/profile-detail',
};

/** Parameters that a browser's address keeps, so that loading it again opens the same page. */
const addressed = ['characterId', 'isStory', 'tab'];

export const linking: LinkingOptions<RootStackParamList> = {
  prefixes: ['wexly://', ...(buildValues.linkScheme ? [`${buildValues.linkScheme}://`] : [])],
  config: {
    screens: {
      DailyGemEntry: paths.DailyGemEntry,
      UserBalance: paths.UserBalance,
      ChatDetail: {
        screens: { ChatDetailPage: { path: paths.ChatDetailPage, parse: { isStory: parseDeepLinkBoolean } } },
      },
      NotificationStack: { screens: { Notification: paths.Notification } },
      CreateStack: { screens: { ProfileDetail: paths.ProfileDetail } },
    },
  },
  getStateFromPath(path, options) {
    const state = getStateFromPath(path, options);
    const { name, params } = (state && findFocusedRoute(state)) ?? {};
    // A link to a chat that names none leads nowhere.
    const isNobody = name === 'ChatDetailPage' && !(params as { characterId?: string })?.characterId;
    return isNobody ? undefined : state;
  },
  /** The address that a browser shows. Loading one that no link has starts the app at its tabs. */
  getPathFromState(state) {
    const route = findFocusedRoute(state);
    if (!route || route.name === 'HomeScreen') return '/';
    const path = paths[route.name as keyof typeof paths];
    if (!path) return `/${route.name.replace(/(?<=[a-z])(?=[A-Z])/g, '-').toLowerCase()}`;
    const query = Object.entries(route.params ?? {})
      .filter(([name, value]) => addressed.includes(name) && value !== undefined)
      .map(([name, value]) => `${name}=${encodeURIComponent(String(value))}`);
    return `/${path}${query.length ? `?${query.join('&')}` : ''}`;
  },
};
