import { NavigationContainer, useNavigationContainerRef } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { type ComponentProps, Suspense, useEffect } from 'react';
import { useLater } from '#/lib/useLater';
import { LoginScreen } from '#/login/LoginScreen';
import type { RootStackParamList } from '#/navigation/routeTypes';
import { routingInstrumentation } from '#/platform/crashReporter';
import { useAuthStore } from '#/stores/useAuthStore';
import { useUserStore } from '#/stores/useUserStore';
import { AppServices } from './AppServices';
import { ChatDetailStackNavigator } from './ChatDetailStackNavigator';
import { CreateStackNavigator } from './CreateStackNavigator';
import { lazyComponent } from './lazyComponent';
import { NotificationStackNavigator } from './NotificationStackNavigator';
import { pageLayout, pageOptions } from './PageStack';
import { placeholder } from './PlaceholderScreen';
import { ProfileStackNavigator } from './ProfileStackNavigator';
import { SearchStackNavigator } from './SearchStackNavigator';
import { SettingStackNavigator } from './SettingStackNavigator';
import { tabsBelow } from './stackRouters';
import { TabNavigator } from './TabNavigator';

const Stack = createNativeStackNavigator<RootStackParamList>();

const Overlays = lazyComponent(() => import('./Overlays'), 'Overlays');

type Props = Omit<ComponentProps<typeof NavigationContainer<RootStackParamList>>, 'children'>;

/** The whole app: its pages, and over them what any page may need at any time. */
export function RootNavigator(props: Props) {
  const navigation = useNavigationContainerRef<RootStackParamList>();
  // Nothing that is not seen at once may hold up the first screen.
  const isDrawn = useLater(0);
  const settled = useLater(1500);
  // What a new account has to answer first can't wait.
  const isGreeted = useAuthStore((state) => state.showFirstEnter);
  const hasNoProfile = useUserStore(({ userId, basicRulesCompleted }) => !!userId && !basicRulesCompleted);

  useEffect(() => routingInstrumentation.registerNavigationContainer(navigation), [navigation]);

  return (
    <NavigationContainer ref={navigation} {...props}>
      <Stack.Navigator screenOptions={pageOptions} screenLayout={pageLayout} UNSTABLE_router={tabsBelow}>
        <Stack.Screen name="MainTabs" component={TabNavigator} options={{ freezeOnBlur: true }} />
        <Stack.Screen
          name="ChatDetail"
          component={ChatDetailStackNavigator}
          options={({ route }) =>
            route.params?.transitionSource === 'big_screen'
              ? { animation: 'fade', animationDuration: 250 }
              : { animation: 'default' }
          }
        />
        <Stack.Screen name="SimulatorGameDetail" getComponent={placeholder} />
        <Stack.Screen name="SimulatorGameProfile" getComponent={placeholder} />
        <Stack.Screen name="SettingStack" component={SettingStackNavigator} />
        <Stack.Screen name="ProfileStack" component={ProfileStackNavigator} />
        <Stack.Screen name="DailyGemEntry" getComponent={placeholder} />
        <Stack.Screen name="UserBalance" getComponent={placeholder} />
        <Stack.Screen name="WebViewPage" getComponent={placeholder} />
        <Stack.Screen name="MissionList" getComponent={placeholder} />
        <Stack.Screen name="NotificationStack" component={NotificationStackNavigator} />
        <Stack.Screen name="CreateStack" component={CreateStackNavigator} />
        <Stack.Screen
          name="CreateTabStack"
          component={CreateStackNavigator}
          options={{ animation: 'fade', animationDuration: 300 }}
        />
        <Stack.Screen name="SearchStack" component={SearchStackNavigator} />
        <Stack.Screen name="MemoryListPage" getComponent={placeholder} />
      </Stack.Navigator>
      <LoginScreen />
      {isDrawn && <AppServices navigation={navigation} />}
      <Suspense>{(settled || isGreeted || hasNoProfile) && <Overlays />}</Suspense>
    </NavigationContainer>
  );
}
