import { View } from 'react-native';
import { ListPicture } from '#/platform/pictures/ListPicture';
import { colors } from '#/ui/theme/colors';
import { s } from '#/ui/theme/ScaledSheet';

/** A face beside a name or a message; without an address, an empty circle. */
export const RoundPicture = ({ address, size }: { address?: string | null; size: number }) => (
  <View
    style={{
      width: s(size),
      height: s(size),
      borderRadius: s(size),
      overflow: 'hidden',
      backgroundColor: colors.surfaceBright,
    }}
  >
    {!!address && <ListPicture uri={address} recyclingKey={address} contentFit="cover" />}
  </View>
);
