import { type BottomTabNavigationOptions, createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { type RouteProp, useNavigation } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import Clapperboard from 'lucide-react-native/icons/clapperboard';
import Compass from 'lucide-react-native/icons/compass';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import Plus from 'lucide-react-native/icons/plus';
import UserRound from 'lucide-react-native/icons/user-round';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useUserStore } from '#/account/useUserStore';
import { cancelFirstInteractive, startFirstInteractive } from '#/analytics/firstInteractive';
import { useTranslation } from '#/i18n/useTranslation';
import { hapticsFeedbackLight } from '#/ui/haptics';
import { OverlayHost } from '#/ui/Overlay';
import { ScaledSheet, s } from '#/ui/ScaledSheet';
import { TAB_BAR_HEIGHT } from '#/ui/tabBarMetrics';
import { BigScreenStackNavigator } from './BigScreenStackNavigator';
import { ChatListStackNavigator } from './ChatListStackNavigator';
import { HomeStackNavigator } from './HomeStackNavigator';
import { ProfileStackNavigator } from './ProfileStackNavigator';
import type { TabParamList } from './routeTypes';

const Tab = createBottomTabNavigator<TabParamList>();

const icons = {
  Screen: Clapperboard,
  Home: Compass,
  Create: Plus,
  ChatList: MessageCircle,
  Profile: UserRound,
};

const labels: Record<keyof TabParamList, string> = {
  Screen: 'Screen',
  Home: 'Home',
  Create: 'Create',
  ChatList: 'Chats',
  Profile: 'Profile',
};

function TabIcon({ name, focused }: { name: keyof TabParamList; focused: boolean }) {
  const Icon = icons[name];
  return <Icon color={focused ? 'white' : 'rgba(255, 255, 255, 0.5)'} size={s(26)} />;
}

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

  const screenOptions = ({ route }: { route: RouteProp<TabParamList> }): BottomTabNavigationOptions => ({
    title: route.name,
    headerShown: false,
    freezeOnBlur: true,
    sceneStyle: styles.scene,
    tabBarAccessibilityLabel: t(labels[route.name]),
    tabBarBackground: TabBarBackground,
    tabBarIcon: ({ focused }) => <TabIcon name={route.name} focused={focused} />,
    tabBarIconStyle: tabBarStyles.icon,
    tabBarItemStyle: styles.item,
    tabBarLabelPosition: 'below-icon',
    tabBarShowLabel: false,
    tabBarStyle: [styles.bar, { height: TAB_BAR_HEIGHT + bottom, paddingBottom: bottom }],
  });

  return (
    <View style={styles.page}>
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
      {/* StarterPicksFlow */}
      <OverlayHost name="StarterPicksFlow" />
    </View>
  );
}

export const tabBarStyles = ScaledSheet.create({
  icon: { width: 40, height: 40 },
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#34212A' },
  scene: { backgroundColor: 'transparent' },
  bar: {
    paddingTop: 3,
    borderTopWidth: 0,
    boxShadow: '0 0 2px rgba(255, 255, 255, 0.3)',
  },
  item: { padding: 0 },
});
