import { useNavigation } from '@react-navigation/native';
import { Image } from 'expo-image';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Info from 'lucide-react-native/icons/info';
import { type ReactNode, useEffect } from 'react';
import { Keyboard, Pressable, StyleSheet, Text, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useStore } from 'zustand';
import { useShallow } from 'zustand/shallow';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useTranslation } from '#/i18n/useTranslation';
import type { ChatStackParamList, StackNavigation } from '#/navigation/routeTypes';
import { isInHtml } from '#/net/characterKinds';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { useAppWindow } from '#/platform/drawing/appWindow';
import { useDialogFocus } from '#/platform/keyboard/useDialogFocus';
import { openReward } from '#/relationship/openReward';
import type { RewardEntry } from '#/relationship/types';
import { useCharRelationshipStats } from '#/relationship/useCharRelationshipStats';
import { useRewardList } from '#/relationship/useRewardList';
import { Icon } from '#/ui/icons/Icon';
import { Awaited } from '#/ui/loading/Awaited';
import { Backdrop } from '#/ui/overlays/Backdrop';
import { useSlide } from '#/ui/overlays/useSlide';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { WarmGradient } from '#/ui/theme/WarmGradient';
import { useBackHandler } from '#/ui/useBackHandler';
import { useScreenFocus } from '#/ui/useScreenFocus';
import { DaysStrip } from './DaysStrip';
import { LevelProgress } from './LevelProgress';
import { LevelTimeline } from './LevelTimeline';
import { ResetButton } from './ResetButton';
import { claimText } from './timeline';

interface Props {
  open: boolean;
  onClose: () => void;
  characterId: string;
  /** A level whose rewards the timeline is still to unlock. */
  newLevel?: number;
  refreshChatHistory: () => Promise<unknown>;
}

/** The sheet behind the badge: the level, the stages, and the timeline of rewards. */
export function RelationshipModal({ open, onClose, characterId, newLevel, refreshChatHistory }: Props) {
  const { t } = useTranslation();
  const navigation = useNavigation<StackNavigation<ChatStackParamList>>();
  const { nickname, face, isRichText } = useStore(
    getChatPreloadCache(characterId),
    useShallow((chat) => ({
      nickname: chat.nickname ?? '',
      face: chat.faceUrl,
      isRichText: isInHtml(chat.contentType),
    })),
  );
  const stats = useCharRelationshipStats(characterId);
  const { mutateCharRelationshipStats: refreshStats, instanceId } = stats;
  const { data: nodes, error, isValidating, mutate: refreshNodes } = useRewardList(characterId);
  useEffect(() => {
    if (!open) return;
    Keyboard.dismiss();
    void refreshStats();
    void refreshNodes();
  }, [open, refreshStats, refreshNodes]);

  function claim(reward: RewardEntry, level: number) {
    AppEventEmitter.emit('claimRewardData', {
      rewardText: claimText(reward, level, nickname),
      claimData: { character_id: characterId, need_sub_level: level, reward_code: reward.reward_code },
    });
    onClose();
    AppEventEmitter.emit('claimReward');
  }

  return (
    <Sheet open={open} onClose={onClose} above={<DaysStrip characterId={characterId} />}>
      <View style={styles.header}>
        <Image source={face} style={styles.face} />
        <Text numberOfLines={1} style={styles.name}>
          {nickname}
        </Text>
        {!isRichText && (
          <ResetButton characterId={characterId} refreshChatHistory={refreshChatHistory} onDone={onClose} />
        )}
      </View>
      <LevelProgress stats={stats} />
      <View style={styles.links}>
        <Pressable
          role="button"
          onPress={() => navigation.navigate('RelationshipExplain')}
          style={styles.link}
        >
          <Text android_hyphenationFrequency="normal" style={styles.heading}>
            {t('Relationship Level')}
          </Text>
          <Icon icon={Info} size={s(16)} color={colors.textSoft} />
        </Pressable>
        <Pressable
          role="button"
          onPress={() => navigation.navigate('RelationshipRewards', { characterId })}
          style={styles.link}
        >
          <Text android_hyphenationFrequency="normal" style={styles.rewards}>
            {t('My Rewards')}
          </Text>
          <Icon icon={ChevronRight} size={s(16)} color={colors.textSoft} />
        </Pressable>
      </View>
      {!nodes && <Awaited hasFailed={!!error && !isValidating} retry={refreshNodes} />}
      {nodes && (
        <LevelTimeline
          nodes={nodes}
          level={stats.level}
          newLevel={newLevel}
          onOpen={({ reward_code }) => openReward({ characterId, rewardCode: reward_code, instanceId })}
          onClaim={claim}
        />
      )}
    </Sheet>
  );
}

type SheetProps = Pick<Props, 'open' | 'onClose'> & { above: ReactNode; children: ReactNode };

const easing = Easing.bezier(0.33, 0, 1, 1);

/** Lies in the chat's own page, so that it is still there when the user comes back from the pages it leads to. */
function Sheet({ open, onClose, above, children }: SheetProps) {
  const { t } = useTranslation();
  const { height } = useAppWindow();
  const { bottom } = useSafeAreaInsets();
  const { offset, style: sliding } = useSlide(open, height, { duration: open ? 180 : 200, easing });
  const dimming = useAnimatedStyle(() => ({ opacity: 1 - offset.get() / height }));
  const isActive = useScreenFocus() && open;
  const dialog = useDialogFocus(isActive);
  useBackHandler(open, onClose);

  return (
    <View
      ref={dialog}
      role="dialog"
      aria-modal
      aria-label={t('Relationship Level')}
      style={[styles.layer, { pointerEvents: open ? 'auto' : 'none' }]}
    >
      <Animated.View style={[StyleSheet.absoluteFill, dimming]}>
        <Backdrop color={colors.scrim} onPress={onClose} label={t('Close')} />
      </Animated.View>
      <Animated.View style={sliding}>
        {above}
        <View style={[styles.panel, { height: height * 0.8, paddingBottom: bottom }]}>
          <WarmGradient />
          {children}
        </View>
      </Animated.View>
    </View>
  );
}

const styles = ScaledSheet.create({
  layer: { position: 'absolute', inset: 0, zIndex: 100, justifyContent: 'flex-end', overflow: 'hidden' },
  panel: { borderTopLeftRadius: 20, borderTopRightRadius: 20, overflow: 'hidden' },
  header: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 20, paddingBottom: 14 },
  face: { width: 56, height: 56, borderRadius: 28, backgroundColor: colors.surfaceHigh },
  name: { ...textStyles.title, flex: 1 },
  links: { flexDirection: 'row', justifyContent: 'space-between', marginHorizontal: 20, marginVertical: 10 },
  link: { flexShrink: 1, minHeight: 40, flexDirection: 'row', alignItems: 'center', gap: 4 },
  heading: { ...textStyles.heading, flexShrink: 1 },
  rewards: { flexShrink: 1, fontSize: 13, color: colors.textSoft },
});
