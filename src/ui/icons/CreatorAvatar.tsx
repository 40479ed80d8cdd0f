import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { colors } from '#/ui/theme/colors';
import { EarlyUserFrame } from './EarlyUserFrame';
import { isEarlyUser } from './isEarlyUser';

interface Props {
  /** The picture's address. */
  src?: string | null;
  size?: number;
  /** Decides the frame of early users. */
  uid?: string | null;
}

export function CreatorAvatar({ src, size = 66, uid }: Props) {
  const round = { width: size, height: size, borderRadius: size / 2 };
  return (
    <View style={[styles.circle, round]}>
      <Image
        source={src}
        placeholder={require('#/assets/images/default-avatar.png')}
        placeholderContentFit="cover"
        style={round}
      />
      {isEarlyUser(uid) && (
        <View style={styles.frame}>
          <EarlyUserFrame size={45} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.outline,
  },
  frame: {
    position: 'absolute',
    inset: -10,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
});
