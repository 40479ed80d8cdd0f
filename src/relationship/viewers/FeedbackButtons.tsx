import ThumbsDown from 'lucide-react-native/icons/thumbs-down';
import ThumbsUp from 'lucide-react-native/icons/thumbs-up';
import { useState } from 'react';
import { type StyleProp, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { submitRewardFeedback } from '#/relationship/rewardApi';
import type { FeedbackType } from '#/relationship/types';
import { Icon } from '#/ui/icons/Icon';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { showToast } from '#/ui/toasts/showToast';

interface Props {
  characterId?: string;
  rewardCode?: string;
  instanceId?: string;
  alignment?: ViewStyle['justifyContent'];
  style?: StyleProp<ViewStyle>;
  /** The opinion that the service has stored. */
  initialFeedbackType?: number;
}

/** Like and dislike for a reward. The chosen one, pressed again, takes the opinion back. */
export function FeedbackButtons({
  characterId,
  rewardCode,
  instanceId,
  alignment = 'center',
  style,
  initialFeedbackType = 0,
}: Props) {
  const { t } = useTranslation();
  const [chosen, setChosen] = useState<FeedbackType>();
  const choice = chosen ?? initialFeedbackType;
  const [isSending, start] = useOneAtATime();
  const target = characterId &&
    rewardCode &&
    instanceId && { character_id: characterId, reward_code: rewardCode, instance_id: instanceId };

  async function choose(pressed: FeedbackType) {
    if (!target) return;
    const feedback_type = pressed === choice ? 0 : pressed;
    setChosen(feedback_type);
    const isSent = await submitRewardFeedback({ ...target, feedback_type }).catch(() => false);
    if (!isSent) {
      setChosen(chosen);
      showToast({ type: 'error', text2: t('Failed to submit feedback') });
    } else if (feedback_type !== 0) {
      showToast({ type: 'success', text2: t('Thank you for your feedback!') });
    }
  }

  const buttons = [
    { type: 1, icon: ThumbsUp, label: t('Like') },
    { type: 2, icon: ThumbsDown, label: t('Dislike') },
  ] as const;
  return (
    <View style={[styles.row, { justifyContent: alignment }, style]}>
      {buttons.map(({ type, icon, label }) => (
        <TouchableOpacity
          key={type}
          role="checkbox"
          aria-label={label}
          aria-checked={choice === type}
          disabled={isSending || !target}
          activeOpacity={0.7}
          hitSlop={10}
          onPress={() => start(() => choose(type))}
          style={styles.button}
        >
          <Icon icon={icon} size={s(24)} isFilled={choice === type} />
        </TouchableOpacity>
      ))}
    </View>
  );
}

const styles = ScaledSheet.create({
  row: { flexDirection: 'row', gap: 32 },
  button: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center' },
});
