import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useChatPersistStore } from '#/account/useChatPersistStore';
import { getFontSizeConfig } from '#/chat/settings/getFontSizeConfig';
import { replaceCharIntroductionPlaceHolders } from '#/chat/text/replaceCharIntroductionPlaceHolders';
import {
  type ChatBarInsets,
  getShowcaseContentBottomInset,
  getShowcaseOverlayGap,
  isShowcaseKeyboardRaised,
} from '#/feed/showcase/chatBarInsets';
import type { FeedMedia } from '#/feed/showcase/feedMedia';
import type { CardEvent } from '#/feed/showcase/useFeedVisit';
import { useTranslation } from '#/i18n/useTranslation';
import { transformImageAuto } from '#/media/transformImage';
import { VerticalGradient } from '#/platform/drawing/VerticalGradient';
import { TAGLINE_PREVIEW_MAX_LINES } from '#/ui/text/collapseMetrics';
import { maskTextWithPlatform } from '#/ui/text/maskText';
import { WexlyExpandableMultiText } from '#/ui/text/WexlyExpandableMultiText';
import { useScreenSeen } from '#/ui/useScreenFocus';
import { CardNames } from './CardNames';
import { CardVideo } from './CardVideo';
import { MediaShareModal } from './MediaShareModal';
import { TextPreview } from './TextPreview';
import { useCardTurn } from './useCardTurn';
import { useTaps } from './useTaps';
import { VideoActionButtons } from './VideoActionButtons';

const SHADE = ['rgba(0, 0, 0, 0.7)', 'transparent', 'transparent', 'rgba(0, 0, 0, 0.8)'] as const;
const SHADE_STOPS = [0, 0.15, 0.6, 1] as const;

interface Props {
  media: FeedMedia;
  index: number;
  isCurrent: boolean;
  /** The current card or a neighbour of it: only these have a player. */
  isNear: boolean;
  insets?: ChatBarInsets;
  onEvent: (event: CardEvent, index: number) => void;
  /** The card is current, and its picture or its video's first frame is there. */
  onBackgroundDisplayReady: () => void;
}

export function FeedMediaItem({
  media,
  index,
  isCurrent,
  isNear,
  insets,
  onEvent,
  onBackgroundDisplayReady,
}: Props) {
  const { t, language } = useTranslation();
  const font = getFontSizeConfig(useChatPersistStore((state) => state.chatFontSize));
  const [preview, setPreview] = useState('');
  /** Nothing until it is first opened. */
  const [isSharing, setIsSharing] = useState<boolean>();
  const [isShown, setIsShown] = useState(false);
  const turn = useCardTurn(media.media_source_type, isCurrent, useScreenSeen(), !!preview);
  const tap = useTaps();

  useEffect(() => {
    if (isCurrent && isShown) onBackgroundDisplayReady();
  }, [isCurrent, isShown, onBackgroundDisplayReady]);

  const readable = (text: string) =>
    maskTextWithPlatform(
      replaceCharIntroductionPlaceHolders(
        text,
        media.character_nickname,
        media.is_translated ? language : 'en',
      ),
    );
  const tagline = readable(media.tagline);
  const greeting = readable(media.greeting);
  const isVideo = media.media_type === 'video';
  const isMoving = media.media_source_type === 'animated_image' && !turn.isFinished;
  const bottom = getShowcaseContentBottomInset(insets);
  const show = () => setIsShown(true);
  const readTagline = () => setPreview(tagline);
  const readDefault = () => setPreview((turn.isFinished && tagline) || greeting || tagline);

  function press(event: CardEvent) {
    turn.interact();
    onEvent(event, index);
    if (event === 'home_card_share_click') setIsSharing(true);
  }

  return (
    <View testID={isCurrent ? 'current card' : 'card'} aria-hidden={!isCurrent} style={styles.card}>
      {isVideo && isNear ? (
        <CardVideo
          uri={media.video_url}
          cover={transformImageAuto(media.thumbnail_url)}
          hasTurn={isCurrent && !turn.isStopped}
          onFirstFrame={show}
          onEnd={turn.endVideo}
        />
      ) : (
        <Image
          source={transformImageAuto(media.thumbnail_url || media.character_avatar) || null}
          onLoadEnd={show}
          style={StyleSheet.absoluteFill}
        />
      )}
      {/* Over the still picture, so that nothing blinks when it starts or stops. */}
      {isMoving && (
        <Image
          key={turn.replays}
          source={transformImageAuto(media.video_url)}
          style={StyleSheet.absoluteFill}
        />
      )}
      <VerticalGradient colors={SHADE} locations={SHADE_STOPS} />
      <Pressable
        accessible={false}
        tabIndex={-1}
        onPress={() => tap(readDefault, isVideo ? turn.stopVideo : undefined)}
        style={StyleSheet.absoluteFill}
      />

      {!!tagline && (
        <Pressable
          accessible={false}
          tabIndex={-1}
          onPress={() => tap(readTagline)}
          style={[styles.overlay, { bottom: bottom + getShowcaseOverlayGap(insets) }]}
        >
          <WexlyExpandableMultiText
            key={`${font.fontSize} ${tagline}`}
            text1Title={t('Tagline')}
            text1={tagline}
            maxLines={TAGLINE_PREVIEW_MAX_LINES}
            {...font}
            expandIconOnly
            onExpandPress={readTagline}
            containerStyle={styles.tagline}
          />
        </Pressable>
      )}
      {!isShowcaseKeyboardRaised(insets) && (
        <View style={[styles.overlay, styles.meta, { bottom }]}>
          <CardNames media={media} />
          <VideoActionButtons characterId={media.id} onPress={press} />
        </View>
      )}

      <TextPreview
        text={preview}
        onClose={() => {
          setPreview('');
          turn.replay();
        }}
      />
      {isSharing !== undefined && (
        <MediaShareModal media={media} visible={isSharing} onClose={() => setIsSharing(false)} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flex: 1, overflow: 'hidden', backgroundColor: 'black' },
  overlay: { position: 'absolute', left: 12, right: 12 },
  tagline: { maxWidth: '92%', alignSelf: 'flex-start' },
  meta: { height: 76, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
});
