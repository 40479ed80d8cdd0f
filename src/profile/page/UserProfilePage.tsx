import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import {
  markFirstInteractive,
  shouldMarkListInteractive,
  startFirstInteractive,
} from '#/analytics/firstInteractive';
import { sendEvent } from '#/analytics/sendEvent';
import { EggHunt } from '#/campaigns/easter/EggHunt';
import type { ProfileStackParamList, StackScreenProps } from '#/navigation/routeTypes';
import { EditProfileDrawer } from '#/profile/editor/EditProfileDrawer';
import { useProfile } from '#/profile/useProfile';
import { useUserStore } from '#/stores/useUserStore';
import { AppBackground } from '#/ui/theme/AppBackground';
import { useScreenFocus } from '#/ui/useScreenFocus';
import { BackgroundTip } from './BackgroundTip';
import { CreatorContent } from './CreatorContent';
import { OwnContent } from './OwnContent';
import { ProfileBackground } from './ProfileBackground';
import { TOP_BAR_HEIGHT, TopBar } from './TopBar';

/** Anybody's profile; without an id, the signed-in user's. */
export function UserProfilePage({ route }: StackScreenProps<ProfileStackParamList, 'UserProfile'>) {
  const askedId = route.params?.userId;
  const ownId = useUserStore((state) => state.userId);
  useEffect(() => sendEvent('page_exposure', { page_name: 'profile', platform: 'app' }), []);
  // Lists stay on screen while they are read again, but never under another's name, or for another viewer.
  return <Profile key={`${askedId} ${ownId}`} askedId={askedId} />;
}

function Profile({ askedId }: { askedId?: string }) {
  const { userId, isSelf, isDeleted, isLoading, backgroundImgUrl } = useProfile(askedId);
  const [isEditing, setEditing] = useState(false);
  const scrolling = {
    scrollY: useSharedValue(0),
    headerOffset: useSafeAreaInsets().top + TOP_BAR_HEIGHT,
    onListRendered: useFirstInteractive(isLoading, askedId ? 'stack' : 'tab'),
  };

  return (
    <AppBackground safeArea={false}>
      {isDeleted ? <View style={styles.gone} /> : <ProfileBackground imageUrl={backgroundImgUrl} />}
      {isSelf ? (
        <OwnContent {...scrolling} onEdit={() => setEditing(true)} />
      ) : (
        <CreatorContent {...scrolling} userId={userId} />
      )}
      <BackgroundTip applies={isSelf && !backgroundImgUrl} />
      <TopBar userId={userId} canGoBack={!!askedId} scrollY={scrolling.scrollY} />
      <EggHunt page="profile" />
      {isSelf && <EditProfileDrawer open={isEditing} onClose={() => setEditing(false)} />}
    </AppBackground>
  );
}

/** Gives what the list calls when it has been drawn. */
function useFirstInteractive(isLoading: boolean, entry_type: 'stack' | 'tab'): () => void {
  const isFocused = useScreenFocus();
  const [isRendered, setRendered] = useState(false);
  useEffect(() => {
    if (!isFocused) return;
    startFirstInteractive('profile');
    if (shouldMarkListInteractive(isLoading, isRendered)) {
      markFirstInteractive('profile', { entry_type, route_name: 'UserProfile' });
    }
  }, [isFocused, isLoading, isRendered, entry_type]);
  return () => setRendered(true);
}

const styles = StyleSheet.create({ gone: { position: 'absolute', inset: 0, backgroundColor: 'black' } });
