import Heart from 'lucide-react-native/icons/heart';
import { Pressable, Text } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { Icon } from '#/ui/icons/Icon';
import { formatCount } from '#/ui/text/counts';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import type { CommentItem } from './commentApi';

/** Stands beside a comment, with the number of its likes. */
export function LikeButton({ comment, onPress }: { comment: CommentItem; onPress: () => void }) {
  const { t } = useTranslation();
  const { is_liked, like_count } = comment;
  return (
    <Pressable
      role="checkbox"
      aria-checked={is_liked}
      aria-label={t('Like')}
      hitSlop={8}
      onPress={onPress}
      style={styles.button}
    >
      <Icon
        icon={Heart}
        size={s(24)}
        isFilled={is_liked}
        color={is_liked ? colors.errorText : colors.textSecondary}
      />
      <Text style={textStyles.caption}>{formatCount(like_count)}</Text>
    </Pressable>
  );
}

const styles = ScaledSheet.create({
  button: { minWidth: 32, alignItems: 'center', gap: 2 },
});
