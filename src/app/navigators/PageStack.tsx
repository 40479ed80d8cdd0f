import { type ParamListBase, useNavigation } from '@react-navigation/native';
import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
} from '@react-navigation/native-stack';
import {
  type ComponentProps,
  type ComponentType,
  type ReactElement,
  Suspense,
  useLayoutEffect,
  useRef,
} from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { askForWhatFailed } from '#/account/requestCache';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { AwaitedCode } from '#/ui/loading/AwaitedCode';
import { colors } from '#/ui/theme/colors';
import { PageBoundary } from './PageBoundary';

/**
 * The pages of a stack by their routes, in order: the first one opens when none is named. Each entry gives the
 * page's component when the page is first opened.
 */
export type Pages<List extends ParamListBase> = {
  // biome-ignore lint/suspicious/noExplicitAny: each page states its own properties
  [Name in keyof List]: () => ComponentType<any>;
};

/** Pages draw their own header and background. */
export const pageOptions = {
  headerShown: false,
  animation: 'slide_from_right',
  contentStyle: { backgroundColor: 'transparent' },
} satisfies NativeStackNavigationOptions;

/** What is seen of a page while its code is fetched. */
function WaitingPage() {
  const isTab = useNavigation().getParent('tabs') !== undefined;
  const { top } = useSafeAreaInsets();
  return (
    <View style={styles.waiting}>
      {!isTab && <WexlyHeader style={[styles.header, { top }]} />}
      <AwaitedCode />
    </View>
  );
}

/**
 * A phone freezes tabs, and pages far below the one in front. What has failed there is not tried again meanwhile, nor
 * does it hear that the network is back.
 */
function AskAgain() {
  const wasSeen = useRef(false);
  // Of a page's effects only those of the layout begin anew when it comes back, and this one after the page's own.
  useLayoutEffect(() => {
    if (wasSeen.current) askForWhatFailed();
    wasSeen.current = true;
  }, []);
  return null;
}

/** Around every page. */
export const pageLayout = ({ children }: { children: ReactElement }) => (
  <PageBoundary>
    <Suspense fallback={<WaitingPage />}>{children}</Suspense>
    <AskAgain />
  </PageBoundary>
);

const Stack = createNativeStackNavigator();

interface Props<List extends ParamListBase> {
  pages: Pages<List>;
  /** Changes how the stack follows its actions: see `stackRouters.ts`. */
  router?: ComponentProps<typeof Stack.Navigator>['UNSTABLE_router'];
}

export function PageStack<List extends ParamListBase>({ pages, router }: Props<List>) {
  return (
    <Stack.Navigator screenOptions={pageOptions} screenLayout={pageLayout} UNSTABLE_router={router}>
      {Object.entries(pages).map(([name, getComponent]) => (
        <Stack.Screen key={name} name={name} getComponent={getComponent} />
      ))}
    </Stack.Navigator>
  );
}

const styles = StyleSheet.create({
  waiting: { flex: 1, justifyContent: 'center', backgroundColor: colors.base },
  header: { position: 'absolute', left: 0, right: 0 },
});
