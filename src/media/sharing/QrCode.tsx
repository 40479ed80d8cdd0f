import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { encode } from 'uqr';

/** A link for a camera, in the corner of a share card. */
export function QrCode({ value }: { value: string }) {
  // The least redundancy makes the largest squares.
  const { data, size } = encode(value, { ecc: 'L', border: 0 });
  const squares = data.flatMap((row, y) => row.map((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1Z` : '')));
  return (
    <View style={styles.box}>
      <Svg width={44} height={44} viewBox={`0 0 ${size} ${size}`} aria-hidden>
        <Path d={squares.join('')} fill="black" />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    width: 48,
    height: 48,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'white',
  },
});
