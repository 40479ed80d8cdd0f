import { useNavigation } from '@react-navigation/native';
import RotateCw from 'lucide-react-native/icons/rotate-cw';
import Volume2 from 'lucide-react-native/icons/volume-2';
import VolumeX from 'lucide-react-native/icons/volume-x';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useChatPersistStore } from '#/account/useChatPersistStore';
import { markFirstInteractive } from '#/analytics/firstInteractive';
import { EggHunt } from '#/campaigns/easter/EggHunt';
import { useTranslation } from '#/i18n/useTranslation';
import { IconButton } from '#/ui/controls/IconButton';
import { Icon } from '#/ui/icons/Icon';
import { EmptyState } from '#/ui/loading/EmptyState';
import { WexlyLoading } from '#/ui/loading/WexlyLoading';
import { AppBackground } from '#/ui/theme/AppBackground';
import { useScreenFocus } from '#/ui/useScreenFocus';
import { ChatButton } from './ChatButton';
import { FeedMediaItem } from './card/FeedMediaItem';
import { type ChatBarInsets, isShowcaseKeyboardRaised, measureChatBar } from './chatBarInsets';
import { Pager } from './Pager';
import { useFeedVisit } from './useFeedVisit';
import { useShowcaseFeed } from './useShowcaseFeed';

const markInteractive = () => markFirstInteractive('screen', { entry_type: 'tab', route_name: 'Screen' });

/** The showcase: one character to a screen, and the next one a swipe away. */
export function Scroll() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { feed, cards, current, currentIndex, edition, isLoading, hasFailed } = useShowcaseFeed(
    useScreenFocus(),
  );
  const visits = useFeedVisit(feed);
  const [height, setHeight] = useState(0);
  const [insets, setInsets] = useState<ChatBarInsets>();

  function openChat(characterId: string) {
    visits.leaveForChat();
    navigation.navigate('ChatDetail', {
      transitionSource: 'big_screen',
      screen: 'ChatDetailPage',
      params: { characterId, isStory: false, chatEnterSource: 'big_screen' },
    });
  }

  return (
    <AppBackground safeArea={false}>
      <View
        style={styles.fill}
        onLayout={({ nativeEvent: { layout } }) => layout.height > 0 && setHeight(layout.height)}
      >
        {height > 0 && (
          <Pager
            keys={cards.map(({ id }, index) => `${id}-${index}`)}
            height={height}
            edition={edition}
            onPage={feed.show}
            onEndNear={feed.loadMore}
            onRefresh={feed.refresh}
            renderPage={(index) => (
              <FeedMediaItem
                media={cards[index]!}
                index={index}
                isCurrent={index === currentIndex}
                isNear={Math.abs(index - currentIndex) <= 1}
                insets={insets}
                onEvent={visits.report}
                onBackgroundDisplayReady={markInteractive}
              />
            )}
          />
        )}
      </View>
      <WexlyLoading loading={isLoading} />
      {!current && hasFailed && (
        <Pressable role="button" aria-label={t('Retry')} onPress={feed.retry} style={styles.cover}>
          <Icon icon={RotateCw} size={60} />
        </Pressable>
      )}
      {!current && !hasFailed && !isLoading && (
        <EmptyState text={t('No characters match your filters')} style={styles.cover} />
      )}
      <SoundSwitch />
      {current && (
        <ChatButton
          isRaised={isShowcaseKeyboardRaised(insets)}
          onTopInset={(top) =>
            setInsets((before) => (before?.top === top ? before : measureChatBar(before, top)))
          }
          onPress={() => openChat(current.id)}
        />
      )}
      <EggHunt page="showcase" />
    </AppBackground>
  );
}

function SoundSwitch() {
  const { t } = useTranslation();
  const { top } = useSafeAreaInsets();
  const isOn = useChatPersistStore((state) => state.videoSoundEnabled);
  const setIsOn = useChatPersistStore((state) => state.setVideoSoundEnabled);
  return (
    <IconButton
      icon={isOn ? Volume2 : VolumeX}
      label={t(isOn ? 'Turn sound off' : 'Turn sound on')}
      onPress={() => setIsOn(!isOn)}
      style={[styles.sound, { top: top + 6 }]}
    />
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  cover: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center' },
  sound: { position: 'absolute', right: 12 },
});
