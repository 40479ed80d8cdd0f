import { findFocusedRoute, getStateFromPath, type LinkingOptions } from '@react-navigation/native';
import type { RootStackParamList } from '#/navigation/routeTypes';
import { buildValues } from '#/platform/device/appInfo';
import { hasAddressBar } from '#/platform/links/hasAddressBar';
import { parseDeepLinkBoolean } from '#/platform/links/parseDeepLinkBoolean';

/** Pages that a link can open; everything after its "?" becomes the page's parameters. */
const paths = {
  DailyGemEntry: 'profile/daily-gem-entry',
  UserBalance: 'profile/user-balance',
  ChatDetailPage: 'chat/detail',
  // No link leads to these. Loaded again in a browser, they open the character's chat, which finds out what kind it is.
  ChatDetailHtml: 'chat/detail',
  ChatMessageSearch: 'chat/detail',
  Interactive: 'chat/detail',
  MiniPhoneChat: 'chat/detail',
  VoiceCall: 'chat/detail',
  Notification: 'chat/letter',
  ProfileDetail: 'create/profile-detail',
  // Nor to these: a search is over with its page, and the service's web site has a page at "/follow".
  BlacklistSearch: 'blacklist',
  Follow: 'profile/follow',
};

/** Parameters that a browser's address keeps, so that loading it again opens the same page. */
const addressed = ['characterId', 'isStory', 'projectId', 'tab', 'type', 'userId'];

const ownPathOf = (name: string) => name.replace(/(?<=[a-z])(?=[A-Z])/g, '-').toLowerCase();
const pathOf = (name: string) => paths[name as keyof typeof paths] ?? ownPathOf(name);

/** Pages that no link opens. Only a browser finds back to them, by the address that it shows. */
const reloaded = <Name extends string>(...names: Name[]) =>
  (hasAddressBar ? Object.fromEntries(names.map((name) => [name, pathOf(name)])) : {}) as {
    [key in Name]?: string;
  };

export const linking: LinkingOptions<RootStackParamList> = {
  prefixes: ['wexly://', ...(buildValues.linkScheme ? [`${buildValues.linkScheme}://`] : [])],
  config: {
    screens: {
      DailyGemEntry: paths.DailyGemEntry,
      UserBalance: paths.UserBalance,
      ChatDetail: {
        screens: {
          ChatDetailPage: { path: paths.ChatDetailPage, parse: { isStory: parseDeepLinkBoolean } },
          // The chat's other pages need what it alone knows, such as its colors and whether it is a story's.
          ...reloaded(
            'MemoryExplain',
            'MemoryExplainStory',
            'GemCostExplained',
            'GemCostExplainedStory',
            'RelationshipExplain',
          ),
        },
      },
      NotificationStack: { screens: { Notification: paths.Notification } },
      CreateStack: { screens: { ProfileDetail: paths.ProfileDetail } },
      MainTabs: {
        screens: {
          Screen: { screens: reloaded('BigScreen') },
          ChatList: { screens: reloaded('ChatListPage') },
          ...reloaded('Profile'),
        },
      },
      SettingStack: {
        initialRouteName: 'Settings',
        screens: reloaded(
          'Settings',
          'About',
          'Delete',
          'Reset',
          'Feedback',
          'FollowUs',
          'Language',
          'Security',
          'Blacklist',
          'Widget',
        ),
      },
      ProfileStack: {
        screens: reloaded('UserProfile', 'Follow', 'UserCoins', 'WithdrawPage', 'WithdrawExplain'),
      },
      SearchStack: { screens: reloaded('Search') },
      ...reloaded('MissionList', 'MemoryListPage', 'SimulatorGameDetail', 'SimulatorGameProfile'),
    },
  },
  getStateFromPath(path, options) {
    const state = getStateFromPath(path, options);
    const { name, params } = (state && findFocusedRoute(state)) ?? {};
    // A link to a chat that names none leads nowhere.
    const isNobody = name === 'ChatDetailPage' && !(params as { characterId?: string })?.characterId;
    return isNobody ? undefined : state;
  },
  /** The address that a browser shows. Loading one that leads to no page starts the app at its tabs. */
  getPathFromState(state) {
    const route = findFocusedRoute(state);
    if (!route || route.name === 'HomeScreen') return '/';
    const params = Object.entries(route.params ?? {}).filter(
      ([name, value]) => addressed.includes(name) && value !== undefined,
    );
    // What is being edited is known only while the app runs: no link may lead there.
    if ((route.params as { isEdit?: string })?.isEdit) return `/${ownPathOf(route.name)}`;
    // The own profile is a tab; everybody else's stands above the tabs.
    const isOwnProfile = route.name === 'UserProfile' && params.length === 0;
    const query = params.map(([name, value]) => `${name}=${encodeURIComponent(String(value))}`);
    return `/${pathOf(isOwnProfile ? 'Profile' : route.name)}${query.length ? `?${query.join('&')}` : ''}`;
  },
};
