import { useRoute } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet } from 'react-native';
import type { CreateStackParamList } from '#/navigation/routeTypes';
import { hasNativeDriver } from '#/platform/drawing/hasNativeDriver';
import { lazyScreen } from './lazyScreen';
import { PageStack, type Pages } from './PageStack';

const pages: Pages<CreateStackParamList> = {
  Create: lazyScreen(() => import('#/create/picture/CreateWebview'), 'CreateWebview'),
  CreateAvatar: lazyScreen(() => import('#/create/picture/AvatarPage'), 'AvatarPage'),
  EditVoice: lazyScreen(() => import('#/create/sound/EditVoicePage'), 'EditVoicePage'),
  Generate: lazyScreen(() => import('#/create/picture/GeneratePage'), 'GeneratePage'),
  DraftBox: lazyScreen(() => import('#/create/drafts/DraftBoxPage'), 'DraftBoxPage'),
  ProfileDetail: lazyScreen(() => import('#/create/character/ProfileDetailPage'), 'ProfileDetailPage'),
  Preview: lazyScreen(() => import('#/create/character/PreviewPage'), 'PreviewPage'),
  CreateStory: lazyScreen(() => import('#/create/story/StoryPage'), 'StoryPage'),
  CreateStoryCharacter: lazyScreen(() => import('#/create/story/StoryCharacter'), 'StoryCharacter'),
  CreateStoryUser: lazyScreen(() => import('#/create/story/StoryUser'), 'StoryUser'),
};

const RISE = {
  toValue: 1,
  duration: 300,
  easing: Easing.out(Easing.cubic),
  useNativeDriver: hasNativeDriver,
};

/** Opened by the Create tab it rises from below; from anywhere else it is simply there. */
export function CreateStackNavigator() {
  const rises = useRoute().name === 'CreateTabStack';
  const [risen] = useState(() => new Animated.Value(rises ? 0 : 1));
  useEffect(() => {
    if (!rises) return;
    const rise = Animated.timing(risen, RISE);
    rise.start();
    return () => rise.stop();
  }, [rises, risen]);

  const opacity = risen.interpolate({ inputRange: [0, 1], outputRange: [0.3, 1] });
  const translateY = risen.interpolate({ inputRange: [0, 1], outputRange: [500, 0] });
  return (
    <Animated.View style={[styles.stack, { opacity, transform: [{ translateY }] }]}>
      <PageStack pages={pages} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({ stack: { flex: 1 } });
