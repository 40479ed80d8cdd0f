import { Text, View } from 'react-native';
import { ListPicture } from '#/platform/pictures/ListPicture';
import { formatLetterTime } from '#/ui/text/times';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';

export const RowPicture = ({ uri, isRound }: { uri?: string; isRound?: boolean }) => (
  <View style={[styles.picture, isRound && styles.round]}>{!!uri && <ListPicture uri={uri} />}</View>
);

export const SendTime = ({ seconds }: { seconds: number }) => (
  <Text style={styles.time}>{seconds ? formatLetterTime(seconds * 1000) : ''}</Text>
);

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
