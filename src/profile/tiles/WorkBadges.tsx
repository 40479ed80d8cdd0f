import CircleAlert from 'lucide-react-native/icons/circle-alert';
import Clock from 'lucide-react-native/icons/clock';
import Lock from 'lucide-react-native/icons/lock';
import { StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { CastBadge, MatureBadge } from '#/ui/icons/cardBadges';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { type Reviewed, reviewBadgeOf } from './review';

interface Props {
  work: Reviewed & { nsfw?: boolean };
  isSelf: boolean;
  hasCast: boolean;
}

/** Only the most pressing is told: the review, then that it is private, then what kind it is. */
export function WorkBadges({ work, isSelf, hasCast }: Props) {
  const { t } = useTranslation();
  const review = reviewBadgeOf(work);
  if (review) {
    const isRejected = review === 'rejected';
    return (
      <View style={[styles.pill, styles.review]}>
        <Icon
          icon={isRejected ? CircleAlert : Clock}
          size={14}
          color={isRejected ? colors.errorText : colors.text}
        />
        <Text style={styles.text}>{t(isRejected ? 'Rejected' : 'Pending')}</Text>
      </View>
    );
  }
  if (isSelf && !work.is_public) {
    return (
      <View role="img" aria-label={t('Private')} style={styles.pill}>
        <Icon icon={Lock} size={12} />
      </View>
    );
  }
  return (
    <>
      {hasCast && <CastBadge size={18} />}
      {work.nsfw && <MatureBadge width={26} height={16} />}
    </>
  );
}

const styles = StyleSheet.create({
  pill: { padding: 3, borderRadius: 10, backgroundColor: colors.scrim },
  review: { flexDirection: 'row', alignItems: 'center', gap: 3, paddingRight: 7 },
  text: { fontSize: 10, color: colors.text },
});
