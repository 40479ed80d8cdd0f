import { type BottomTabNavigationOptions, createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { type RouteProp, useNavigation } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { cancelFirstInteractive, startFirstInteractive } from '#/analytics/firstInteractive';
import type { TextKey } from '#/i18n/i18nKey';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { useLinger } from '#/lib/useLinger';
import { useModule } from '#/lib/useModule';
import type { TabParamList } from '#/navigation/routeTypes';
import { useAuthStore } from '#/stores/useAuthStore';
import { useUserStore } from '#/stores/useUserStore';
import { hapticsFeedbackLight } from '#/ui/controls/haptics';
import { TabIcon } from '#/ui/icons/TabIcon';
import { OverlayHost } from '#/ui/overlays/Overlay';
import { AppBackground } from '#/ui/theme/AppBackground';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { TAB_BAR_HEIGHT } from '#/ui/theme/tabBarMetrics';
import { BigScreenStackNavigator } from './BigScreenStackNavigator';
import { ChatListStackNavigator } from './ChatListStackNavigator';
import { HomeStackNavigator } from './HomeStackNavigator';
import { ProfileStackNavigator } from './ProfileStackNavigator';

const Tab = createBottomTabNavigator<TabParamList>();

const loadStarterPicks = () => import('#/onboarding/StarterPicksFlow');

const labels: Record<keyof TabParamList, TextKey> = {
  Screen: i18nKey('Screen'),
  Home: i18nKey('Home'),
  Create: i18nKey('Create'),
  ChatList: i18nKey('Chats'),
  Profile: i18nKey('Profile'),
};

/** Nothing lives here: a press on the tab opens the creation pages above the tabs. */
const Nothing = () => null;

const TabBarBackground = () => (
  <LinearGradient
    colors={['rgba(67, 46, 60, 0.97)', 'rgba(61, 44, 41, 0.97)', 'rgba(48, 50, 41, 0.97)']}
    start={{ x: 1, y: 1 }}
    end={{ x: 0, y: 0 }}
    style={StyleSheet.absoluteFill}
  />
);

export function TabNavigator() {
  const navigation = useNavigation();
  const { bottom } = useSafeAreaInsets();
  const { t } = useTranslation();
  const isNew = useLinger(
    useUserStore(({ userId, onboardingStatus: stage }) => !!userId && !!stage && stage !== 'completed'),
    300,
  );
  // Whoever signs in may be new here, and should not see Home for a blink before this covers it.
  const isSigningIn = useAuthStore((state) => state.loginModalOpen);
  const starterPicks = useModule(isSigningIn || isNew, loadStarterPicks);

  const screenOptions = ({ route }: { route: RouteProp<TabParamList> }): BottomTabNavigationOptions => ({
    title: route.name,
    headerShown: false,
    freezeOnBlur: true,
    sceneStyle: styles.scene,
    tabBarAccessibilityLabel: t(labels[route.name]),
    tabBarBackground: TabBarBackground,
    tabBarIcon: ({ focused }) => <TabIcon tab={route.name} focused={focused} />,
    tabBarIconStyle: tabBarStyles.icon,
    tabBarItemStyle: styles.item,
    tabBarLabelPosition: 'below-icon',
    tabBarShowLabel: false,
    tabBarStyle: [styles.bar, { height: TAB_BAR_HEIGHT + bottom, paddingBottom: bottom }],
  });

  return (
    <AppBackground safeArea={false}>
      <Tab.Navigator
        id="tabs"
        initialRouteName="Home"
        backBehavior="initialRoute"
        screenOptions={screenOptions}
        screenListeners={({ navigation: tab, route }) => ({
          tabPress: () => {
            if (!tab.isFocused()) hapticsFeedbackLight();
            if (route.name === 'Home' && !useUserStore.getState().userId) cancelFirstInteractive('discover');
          },
        })}
      >
        <Tab.Screen name="Screen" component={BigScreenStackNavigator} />
        <Tab.Screen name="Home" component={HomeStackNavigator} />
        <Tab.Screen
          name="Create"
          component={Nothing}
          listeners={{
            tabPress: (event) => {
              event.preventDefault();
              startFirstInteractive('create');
              navigation.navigate('CreateTabStack', {
                screen: 'ProfileDetail',
                params: { from: 'character_image' },
              });
            },
          }}
        />
        <Tab.Screen name="ChatList" component={ChatListStackNavigator} />
        <Tab.Screen name="Profile" component={ProfileStackNavigator} />
      </Tab.Navigator>
      {isNew && starterPicks && <starterPicks.StarterPicksFlow />}
      <OverlayHost name="StarterPicksFlow" />
    </AppBackground>
  );
}

export const tabBarStyles = ScaledSheet.create({
  icon: { width: 40, height: 40 },
});

const styles = StyleSheet.create({
  scene: { backgroundColor: 'transparent' },
  bar: {
    paddingTop: 3,
    borderTopWidth: 0,
    boxShadow: '0 0 2px rgba(255, 255, 255, 0.3)',
  },
  // Not `flex`, which would stretch the button: this way every size of icon stands in the middle.
  item: { flex: undefined, flexGrow: 1, flexBasis: 0, justifyContent: 'center' },
});
