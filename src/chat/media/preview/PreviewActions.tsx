import { useNavigation } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import Download from 'lucide-react-native/icons/download';
import Flag from 'lucide-react-native/icons/flag';
import Share from 'lucide-react-native/icons/share-2';
import ThumbsDown from 'lucide-react-native/icons/thumbs-down';
import ThumbsUp from 'lucide-react-native/icons/thumbs-up';
import Wallpaper from 'lucide-react-native/icons/wallpaper';
import type { ComponentProps } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useStore } from 'zustand';
import { getOpenMedia } from '#/chat/media/getOpenMedia';
import {
  currentItemOf,
  currentMediaOf,
  isPolaroid,
  isReady,
  kindOf,
  trackMediaAction,
} from '#/chat/media/mediaItems';
import { reportMessage } from '#/chat/view/controls/messageMenus';
import { newestDialogId } from '#/chat/view/messagePlaces';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { useChatStore } from '#/chatdata/state/useChatStore';
import type { Chat, ChatMessage } from '#/chatdata/types';
import { useTranslation } from '#/i18n/useTranslation';
import type { ChatStackParamList, StackNavigation } from '#/navigation/routeTypes';
import { Icon } from '#/ui/icons/Icon';
import { Loading } from '#/ui/loading/Loading';
import { colors } from '#/ui/theme/colors';
import { fadeIn } from '#/ui/theme/fadeIn';
import { ChatImageRegenerateAction } from './ChatImageRegenerateAction';
import { useMediaBackground } from './useMediaBackground';
import { useMediaLike } from './useMediaLike';

const appearing = fadeIn(300);

/** The buttons at the bottom of a preview. */
export function PreviewActions({ chat, id, row }: { chat: Chat; id: string; row: ChatMessage }) {
  const { t } = useTranslation();
  const { bottom } = useSafeAreaInsets();
  const navigation = useNavigation<StackNavigation<ChatStackParamList>>();
  const isLatest = useStore(getMsgCache(chat.chatKey), (state) => newestDialogId(state) === id);

  const item = currentItemOf(row);
  const hasPolaroid = !!row.mediaItems?.some(isPolaroid);
  const current = isReady(item) ? currentMediaOf(row) : undefined;
  const media = current && { ...current, forceWithoutWatermark: hasPolaroid };
  const isPicture = kindOf(row) === 'image';
  const like = useMediaLike(chat, String(item?.sequence ?? ''), media);
  const background = useMediaBackground(chat.chatKey, media);
  const isRegenerable = isPicture && isLatest && item === row.mediaItems?.at(-1) && !hasPolaroid;
  const open = getOpenMedia(chat.chatKey).setState;

  /** Nothing can be done with what is still being made. */
  const action = (act: () => void, tracked?: string) =>
    media &&
    (() => {
      if (tracked) trackMediaAction(media, tracked);
      act();
    });

  return (
    <>
      <Animated.View style={[styles.layer, appearing]}>
        <LinearGradient
          colors={['transparent', 'rgba(0, 0, 0, 0.8)']}
          style={[styles.bar, { paddingBottom: bottom + 16 }]}
        >
          <Action icon={Share} label={t('Share')} onPress={action(() => open({ shared: media }))} />
          <Action
            icon={Download}
            label={t('Download')}
            onPress={action(() => open({ downloaded: media }), 'download')}
          />
          {isPicture && (
            <Action
              icon={Wallpaper}
              label={t('Set as background')}
              isOn={background.isSet}
              isBusy={background.isBusy}
              onPress={action(background.press)}
            />
          )}
          <Action
            icon={ThumbsUp}
            label={t('Like')}
            isOn={like.isLiked}
            isBusy={like.isBusy}
            onPress={action(like.press)}
          />
          <Action icon={ThumbsDown} label={t('Feedback')} onPress={action(askForReasons, 'dislike')} />
          <Action
            icon={Flag}
            label={t('Report')}
            onPress={action(() => reportMessage({ chat, row, navigation }), 'report')}
          />
        </LinearGradient>
      </Animated.View>
      {media && isRegenerable && !background.isSet && (
        <ChatImageRegenerateAction chat={chat} materialId={media.material_id} bottomInset={bottom} />
      )}
    </>
  );
}

function askForReasons(): void {
  useChatStore.getState().setDrawerType('chat_feedback_media');
  useChatStore.getState().setDrawerOpen(true);
}

interface ActionProps extends Pick<ComponentProps<typeof Icon>, 'icon'> {
  label: string;
  isOn?: boolean;
  isBusy?: boolean;
  onPress: (() => void) | undefined;
}

function Action({ icon, label, isOn, isBusy = false, onPress }: ActionProps) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-pressed={isOn}
      aria-busy={isBusy}
      hitSlop={4}
      disabled={!onPress}
      onPress={onPress}
      style={[styles.action, !onPress && styles.disabled]}
    >
      {isBusy ? <Loading /> : <Icon icon={icon} size={26} isFilled={isOn} color={colors.text} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  bar: {
    minHeight: 120,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: 16,
  },
  action: { width: 36, height: 36, flexShrink: 1, alignItems: 'center', justifyContent: 'center' },
  disabled: { opacity: 0.4 },
});
