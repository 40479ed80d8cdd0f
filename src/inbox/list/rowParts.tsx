import { Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { ListPicture } from '#/platform/pictures/ListPicture';
import { formatLetterTime } from '#/ui/text/times';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';

export const RowPicture = ({ uri, isRound }: { uri?: string; isRound?: boolean }) => (
  <View style={[styles.picture, isRound && styles.round]}>{!!uri && <ListPicture uri={uri} />}</View>
);

export function SendTime({ seconds }: { seconds: number }) {
  const { language } = useTranslation();
  return <Text style={styles.time}>{seconds ? formatLetterTime(seconds * 1000, language) : ''}</Text>;
}

const styles = ScaledSheet.create({
  picture: {
    width: 56,
    height: 56,
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: colors.surfaceHigh,
  },
  round: { borderRadius: 28 },
  time: { color: colors.textSoft, fontSize: 10, lineHeight: 18 },
});
