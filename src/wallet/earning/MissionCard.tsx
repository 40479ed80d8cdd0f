import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { GemIcon } from '#/ui/icons/GemIcon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { look } from '#/wallet/look';

interface ButtonProps {
  buttonText: string;
  onPress: () => void;
  /** The button reads "Claimed", and takes no more presses. */
  isClaimed?: boolean;
  disabled?: boolean;
  isBusy?: boolean;
  /** For a label that is long in some language. */
  fontSize?: number;
}

export function MissionButton({ buttonText, onPress, isClaimed, disabled, isBusy, fontSize }: ButtonProps) {
  const { t } = useTranslation();
  return (
    <WexlyButton
      text={isClaimed ? t('Claimed') : buttonText}
      onPress={onPress}
      disabled={isClaimed || disabled}
      loading={isBusy}
      disabledStyleMode="opacity"
      style={styles.button}
      textStyle={[styles.buttonText, !!fontSize && { fontSize }]}
      disabledTextStyle={styles.dimmedText}
    />
  );
}

export const Reward = ({ gems }: { gems: number }) => (
  <View style={styles.reward}>
    <Text style={look.title}>+{gems}</Text>
    <GemIcon size={s(16)} />
  </View>
);

interface Props extends ButtonProps {
  title: string;
  /** Follows the title. */
  titleEnd?: ReactNode;
  description: string;
  gemsAmount: number;
  /** Lies under everything else. */
  ground?: ReactNode;
}

/** The row of a task: what to do at the left, its gems and its button at the right. */
export function MissionCard({ title, titleEnd, description, gemsAmount, ground, ...button }: Props) {
  return (
    <View role="group" aria-label={title} style={[look.card, styles.card]}>
      {ground}
      <View style={styles.texts}>
        <Text android_hyphenationFrequency="normal" style={[look.title, !!ground && styles.festive]}>
          {title}
          {titleEnd}
        </Text>
        <Text android_hyphenationFrequency="normal" style={look.note}>
          {description}
        </Text>
      </View>
      <View style={styles.side}>
        <Reward gems={gemsAmount} />
        <MissionButton {...button} />
      </View>
    </View>
  );
}

const styles = ScaledSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, gap: 4 },
  festive: { fontWeight: '800' },
  side: { alignItems: 'center', gap: 6 },
  reward: { flexDirection: 'row', alignItems: 'center', gap: 3 },
  button: { minWidth: 88, maxWidth: 140, height: 32 },
  buttonText: { color: colors.text, fontSize: 13, fontWeight: '600' },
  dimmedText: { color: colors.text },
});
