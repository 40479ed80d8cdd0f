import { Image } from 'expo-image';
import { colors } from '#/ui/theme/colors';
import { s } from '#/ui/theme/ScaledSheet';

/** A face beside a name or a message; without an address, an empty circle. */
export const RoundPicture = ({ address, size }: { address?: string | null; size: number }) => (
  <Image
    source={address || null}
    recyclingKey={address}
    style={{ width: s(size), height: s(size), borderRadius: s(size), backgroundColor: colors.surfaceBright }}
  />
);
