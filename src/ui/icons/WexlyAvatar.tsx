import { Image, type ImageProps } from 'expo-image';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { Loading } from '#/ui/loading/Loading';
import { colors } from '#/ui/theme/colors';
import { EarlyUserFrame } from './EarlyUserFrame';
import { isEarlyUser } from './isEarlyUser';

interface Props {
  source?: ImageProps['source'];
  /** Marks the signed-in user's own avatar, which a tap changes. */
  showIcon?: boolean;
  cachePolicy?: ImageProps['cachePolicy'];
  /** Covers the avatar while a new picture uploads. */
  loading?: boolean;
  /** Decides the frame of early users. */
  uid?: string | null;
  customStyle?: StyleProp<ViewStyle>;
}

export function WexlyAvatar({
  source,
  showIcon = true,
  cachePolicy = 'disk',
  loading = false,
  uid,
  customStyle,
}: Props) {
  const early = isEarlyUser(uid);
  // One's own avatar has the shape of a speech bubble: its corner is where the badge sits.
  const shape = showIcon && !early ? styles.bubble : styles.ring;
  return (
    <View style={[styles.box, customStyle]}>
      <View style={[styles.picture, shape]}>
        <Image
          source={source}
          placeholder={require('#/assets/images/default-avatar.png')}
          placeholderContentFit="cover"
          cachePolicy={cachePolicy}
          style={StyleSheet.absoluteFill}
        />
      </View>
      {early && (
        <View style={styles.frame}>
          <EarlyUserFrame />
        </View>
      )}
      {loading && (
        <View style={styles.cover}>
          <Loading />
        </View>
      )}
      {showIcon && (
        <Svg width={14} height={14} viewBox="0 0 14 14" style={styles.badge} aria-hidden>
          <Circle cx={7} cy={7} r={7} fill={early ? '#E5A94F' : colors.accent} />
          <Path d="M7 4v6M4 7h6" stroke="white" strokeWidth={1.5} strokeLinecap="round" />
        </Svg>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    width: 65,
    height: 65,
    marginRight: 3,
    borderWidth: 0.5,
    borderRadius: 10,
    borderColor: 'rgba(255, 255, 255, 0.4)',
  },
  picture: {
    position: 'absolute',
    top: 3,
    left: 3,
    width: 58,
    height: 58,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: 'rgba(255, 255, 255, 0.5)',
  },
  ring: { borderRadius: 30 },
  bubble: { borderRadius: 29, borderBottomRightRadius: 10 },
  frame: { position: 'absolute', top: 3, left: 3, pointerEvents: 'none' },
  cover: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: colors.scrim,
  },
  badge: { position: 'absolute', right: 4, bottom: 4 },
});
