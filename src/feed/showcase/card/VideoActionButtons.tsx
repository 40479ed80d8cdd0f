import { useNavigation } from '@react-navigation/native';
import Heart from 'lucide-react-native/icons/heart';
import MessageCircle from 'lucide-react-native/icons/message-circle-more';
import Share from 'lucide-react-native/icons/share-2';
import { useState } from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { CommentTargetType } from '#/feed/comments/commentApi';
import type { CardEvent } from '#/feed/showcase/useFeedVisit';
import { useTranslation } from '#/i18n/useTranslation';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { VectorAnimation } from '#/media/VectorAnimation';
import { hasNativeDriver } from '#/platform/drawing/hasNativeDriver';
import { useCharacterMarks } from '#/profile/useCharacterMarks';
import { useUserStore } from '#/stores/useUserStore';
import { IconButton } from '#/ui/controls/IconButton';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { showToast } from '#/ui/toasts/showToast';

const BUTTON = 36;
const BURST = 240;

interface Props {
  characterId: string;
  /** Told of every press, before anything else happens. */
  onPress: (event: CardEvent) => void;
}

export function VideoActionButtons({ characterId, onPress }: Props) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const userId = useUserStore((state) => state.userId);

  function openComments() {
    onPress('home_card_comment_click');
    navigation.navigate('ChatDetail', {
      screen: 'Comments',
      params: { target_type: String(CommentTargetType.Character), target_id: characterId },
    });
  }

  return (
    <View style={styles.row}>
      <LikeButton
        key={`${userId} ${characterId}`}
        characterId={characterId}
        isSignedIn={!!userId}
        onPress={onPress}
      />
      <IconButton icon={MessageCircle} size={BUTTON} label={t('Comments')} onPress={openComments} />
      <IconButton
        icon={Share}
        size={BUTTON}
        label={t('Share')}
        onPress={() => onPress('home_card_share_click')}
      />
    </View>
  );
}

function LikeButton({ characterId, isSignedIn, onPress }: Props & { isSignedIn: boolean }) {
  const { t } = useTranslation();
  const { isLiked, toggleLike } = useCharacterMarks(characterId);
  const [, start] = useOneAtATime();
  const [isBursting, setIsBursting] = useState(false);
  const [scale] = useState(() => new Animated.Value(1));

  function celebrate() {
    setIsBursting(true);
    const to = (toValue: number) =>
      Animated.timing(scale, { toValue, duration: 150, useNativeDriver: hasNativeDriver });
    Animated.sequence([to(1.3), to(1)]).start();
  }

  function press() {
    onPress('home_card_like_click');
    if (!isSignedIn) {
      showToast({ type: 'info', text1: t('Please log in first'), text2: t('Log in to like videos') });
      return;
    }
    void start(() => {
      if (!isLiked) celebrate();
      return toggleLike();
    });
  }

  return (
    <Pressable
      role="checkbox"
      aria-checked={isLiked}
      aria-label={t('Like')}
      hitSlop={8}
      onPress={press}
      style={styles.like}
    >
      <Animated.View style={{ transform: [{ scale }] }}>
        <Icon
          icon={Heart}
          size={BUTTON * 0.75}
          isFilled={isLiked}
          color={isLiked ? colors.errorText : colors.text}
        />
      </Animated.View>
      {isBursting && (
        <View style={styles.burst}>
          <VectorAnimation
            source="LikeBurstAnimation"
            autoPlay
            loop={false}
            onEnd={() => setIsBursting(false)}
            style={StyleSheet.absoluteFill}
          />
        </View>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  like: { width: BUTTON, height: BUTTON, alignItems: 'center', justifyContent: 'center' },
  burst: { position: 'absolute', width: BURST, height: BURST, pointerEvents: 'none' },
});
