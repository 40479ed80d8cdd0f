import { Image } from 'expo-image';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { VectorAnimation } from '#/media/VectorAnimation';
import type { TagRecord } from '#/net/types';
import type { TagInfo } from '#/stores/types';
import { resolveTagDisplay, type TagDisplay } from './tagDisplay';

interface Props {
  tag: TagInfo | TagRecord | null | undefined;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  iconSize?: number;
  /** Draws the label in the tag's own colour, if it has one. */
  showTextColor?: boolean;
}

/** A tag's icon and name. */
export function TagDisplayLabel({ tag, style, textStyle, iconSize = 20, showTextColor = true }: Props) {
  const display = resolveTagDisplay(tag);
  if (!display.label) return null;
  return (
    <View style={[styles.row, style]}>
      <TagIcon display={display} size={iconSize} />
      <Text style={[textStyle, showTextColor && display.textColor !== '' && { color: display.textColor }]}>
        {display.label}
      </Text>
    </View>
  );
}

function TagIcon({ display, size }: { display: TagDisplay; size: number }) {
  const square = { width: size, height: size };
  switch (display.iconRenderKind) {
    case 'none':
      return null;
    case 'emoji':
      return <Text style={{ fontSize: size * 0.85, lineHeight: size }}>{display.iconSource}</Text>;
    case 'image-uri':
      return <Image source={display.iconSource} contentFit="contain" style={square} />;
    case 'lottie-uri':
      return <VectorAnimation source={{ uri: display.iconSource }} loop style={square} />;
    case 'lottie-module':
      return <VectorAnimation source={display.iconSource} loop style={square} />;
  }
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
