import { Image } from 'expo-image';
import Heart from 'lucide-react-native/icons/heart';
import { View } from 'react-native';
import { HighlightedText } from '#/i18n/HighlightedText';
import { useTranslation } from '#/i18n/useTranslation';
import { withFallback } from '#/platform/drawing/fonts';
import { relationshipAccent } from '#/relationship/levelLook';
import { Icon } from '#/ui/icons/Icon';
import { Unreachable } from '#/ui/loading/Unreachable';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';

const defaultAvatar = require('#/assets/images/default-avatar.png');

interface Props {
  characterAvatar: string;
  roleCardAvatar?: string;
  meetDays: number;
  streakDays: number;
  /** The numbers are not known yet. */
  isCounting: boolean;
  hasFailed: boolean;
  onRetry: () => void;
}

/** The two faces, and how long and how steadily they have been talking. */
export function DaysTogetherHeader({
  characterAvatar,
  roleCardAvatar,
  meetDays,
  streakDays,
  isCounting,
  hasFailed,
  onRetry,
}: Props) {
  const { t } = useTranslation();
  const streakColor = streakDays > 0 ? '#CE385B' : undefined;
  return (
    <View style={styles.header}>
      <View style={styles.avatars}>
        <Image source={roleCardAvatar || defaultAvatar} style={[styles.avatar, styles.user]} />
        <Image source={characterAvatar || defaultAvatar} style={styles.avatar} />
      </View>
      {hasFailed ? (
        <Unreachable onRetry={onRetry} />
      ) : (
        <View style={[styles.header, isCounting && styles.unknown]}>
          <HighlightedText
            text={t('Meet <highlight>{{days}}</highlight> Days', { days: meetDays })}
            style={styles.text}
            highlightStyle={styles.days}
          />
          <View style={styles.pill}>
            <Icon icon={Heart} size={s(11)} color={streakColor ?? colors.textDisabled} isFilled />
            <HighlightedText
              text={t('Heart streak <highlight>{{days}} days</highlight>', { days: streakDays })}
              style={styles.text}
              highlightStyle={{ color: streakColor ?? colors.text }}
            />
          </View>
        </View>
      )}
    </View>
  );
}

const styles = ScaledSheet.create({
  header: { alignItems: 'center', gap: 8 },
  unknown: { opacity: 0 },
  avatars: { width: 108, height: 64 },
  avatar: {
    position: 'absolute',
    width: 64,
    height: 64,
    borderRadius: 32,
    borderWidth: 1,
    borderColor: colors.textDisabled,
    backgroundColor: colors.base,
  },
  user: { right: 0 },
  text: { fontSize: 12, color: colors.textDisabled },
  days: { fontFamily: withFallback('RobotoBoldItalic'), fontSize: 26, color: relationshipAccent },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 12,
    paddingVertical: 5,
    borderRadius: 14,
    backgroundColor: colors.shade,
  },
});
