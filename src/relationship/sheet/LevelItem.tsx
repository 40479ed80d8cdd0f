import { Image } from 'expo-image';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Lock from 'lucide-react-native/icons/lock';
import { Pressable, Text, View } from 'react-native';
import Animated from 'react-native-reanimated';
import Svg, { Line } from 'react-native-svg';
import { useTranslation } from '#/i18n/useTranslation';
import { recordsOf } from '#/lib/shapes';
import { VectorAnimation } from '#/media/VectorAnimation';
import { relationshipAccent } from '#/relationship/levelLook';
import { isViewable } from '#/relationship/openReward';
import { kindOfReward, REWARD_STATUS } from '#/relationship/rewardCodes';
import type { RewardEntry, RewardNode } from '#/relationship/types';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { BEYOND_LAST_LEVEL, isClaimable } from './timeline';

export interface RewardActions {
  onOpen: (reward: RewardEntry) => void;
  onClaim: (reward: RewardEntry, level: number) => void;
}

interface Props extends RewardActions {
  item: RewardNode;
  isReached: boolean;
  /** A node that was just reached stays dark until the line has come down to it. */
  isLit: boolean;
  lock: 'closed' | 'opening' | 'none';
  /** Down to the next node. */
  line: 'none' | 'dashed' | 'solid' | { growsIn: number };
  onHeight: (height: number) => void;
}

/** One level of the timeline with its rewards. */
export function LevelItem({ item, isReached, isLit, lock, line, onHeight, onOpen, onClaim }: Props) {
  const { t } = useTranslation();
  const isBeyond = item.level === BEYOND_LAST_LEVEL;
  return (
    <View onLayout={({ nativeEvent }) => onHeight(nativeEvent.layout.height)} style={styles.row}>
      <LineDown line={line} />
      <View style={[styles.dot, isLit && styles.lit]} />
      <View style={styles.title}>
        <Text style={styles.level}>LV{isBeyond ? '101~200+' : item.level}</Text>
        {lock === 'closed' && <Icon icon={Lock} size={s(14)} color={colors.textDisabled} />}
        {lock === 'opening' && <VectorAnimation source="LevelLockAnimation" style={styles.lock} />}
      </View>
      <Animated.View
        style={[
          styles.rewards,
          { opacity: isLit ? 1 : 0.3, transitionProperty: 'opacity', transitionDuration: 100 },
        ]}
      >
        {recordsOf(item.rewards, 'reward_code').map((reward) => (
          <Reward
            key={`${reward.name} ${reward.reward_code}`}
            reward={reward}
            isReached={isReached}
            onOpen={() => onOpen(reward)}
            onClaim={() => onClaim(reward, item.level)}
          />
        ))}
        {isBeyond && (
          <Text style={styles.text}>
            {t(
              'After Level 100, you’ll receive a random gift every time you earn 3000 EXP, including Inner Thoughts, Dreams, Diaries, Letters, or Gems. A secret reward may also await.',
            )}
          </Text>
        )}
      </Animated.View>
    </View>
  );
}

function LineDown({ line }: Pick<Props, 'line'>) {
  if (line === 'none') return null;
  if (line === 'solid') return <View style={[styles.line, styles.lit]} />;
  return (
    <View style={styles.line}>
      {/* A dashed border of one side is drawn solid on Android. */}
      <Svg width={1} height="100%">
        <Line x1={0.5} x2={0.5} y1={0} y2="100%" stroke={colors.textDisabled} strokeDasharray="3 3" />
      </Svg>
      {line !== 'dashed' && (
        <Animated.View
          style={[
            styles.growing,
            {
              animationName: { from: { height: '0%' }, to: { height: '100%' } },
              animationDuration: line.growsIn,
              animationTimingFunction: 'linear',
            },
          ]}
        />
      )}
    </View>
  );
}

interface RewardProps {
  reward: RewardEntry;
  isReached: boolean;
  onOpen: () => void;
  onClaim: () => void;
}

function Reward({ reward, isReached, onOpen, onClaim }: RewardProps) {
  const { t } = useTranslation();
  const { reward_code, status, client_meta } = reward;
  const canOpen = isReached && status === REWARD_STATUS.GRANTED && isViewable(kindOfReward(reward_code));
  const canClaim = status === REWARD_STATUS.ACHIEVABLE;
  const content = (
    <>
      <Image source={client_meta?.reward_icon_key} contentFit="contain" style={styles.icon} />
      <View style={styles.beside}>
        <Text style={styles.text}>{isReached ? client_meta?.unlocked_msg : client_meta?.locked_msg}</Text>
        {isClaimable(reward) && (
          <Pressable role="button" disabled={!canClaim} hitSlop={8} onPress={onClaim} style={styles.claim}>
            <Text style={[styles.text, { color: canClaim ? relationshipAccent : colors.textFaint }]}>
              {t('Claim now')}
            </Text>
            {canClaim && <Icon icon={ChevronRight} size={s(14)} color={relationshipAccent} />}
          </Pressable>
        )}
      </View>
    </>
  );
  if (!canOpen) return <View style={styles.reward}>{content}</View>;
  return (
    <Pressable role="button" hitSlop={6} onPress={onOpen} style={styles.reward}>
      {content}
    </Pressable>
  );
}

const styles = ScaledSheet.create({
  row: { paddingLeft: 24, paddingBottom: 24 },
  line: { position: 'absolute', top: 14, bottom: -6, left: 3.5, width: 1 },
  growing: { position: 'absolute', width: 1, height: '100%', backgroundColor: relationshipAccent },
  dot: {
    position: 'absolute',
    top: 6,
    left: 0,
    width: 8,
    height: 8,
    borderRadius: 4,
    backgroundColor: colors.textDisabled,
  },
  lit: { backgroundColor: relationshipAccent },
  title: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  level: { fontFamily: 'RobotoBoldItalic', fontSize: 14, lineHeight: 20, color: relationshipAccent },
  lock: { width: 16, height: 16 },
  rewards: { marginTop: 8, gap: 10 },
  reward: { flexDirection: 'row', gap: 8 },
  icon: { width: 20, height: 20 },
  beside: { flex: 1, alignItems: 'flex-start', gap: 2 },
  text: { ...textStyles.small, lineHeight: 20 },
  claim: { flexDirection: 'row', alignItems: 'center' },
});
