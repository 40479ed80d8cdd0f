import { useState } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { LineCounter } from '#/platform/drawing/LineCounter';
import { colors } from '#/ui/theme/colors';

const ELLIPSIS = '...';

interface Props {
  text: string;
  maxLines: number;
  viewMoreLabel: string;
  style: StyleProp<TextStyle>;
}

/** A text whose last line ends in a label that opens all of it. */
export const InlineExpandableText = (props: Props) => (
  <CutText key={[props.maxLines, props.viewMoreLabel, props.text].join()} {...props} />
);

/** Finds the cut by halving, in code points: one invisible layout for each step. */
function CutText({ text, maxLines, viewMoreLabel, style }: Props) {
  const signs = [...text];
  const [isWhole, setIsWhole] = useState(false);
  /** The longest start known to fit, and the shortest known not to. None until the whole has been measured. */
  const [bounds, setBounds] = useState<{ fits: number; overflows: number }>();
  const startOf = (length: number) => signs.slice(0, length).join('').trimEnd();

  if (isWhole) return <Text style={style}>{text}</Text>;
  if (bounds && bounds.overflows - bounds.fits <= 1) {
    return (
      <Text numberOfLines={maxLines} style={style}>
        {startOf(bounds.fits)}
        <Text role="button" onPress={() => setIsWhole(true)}>
          {ELLIPSIS} <Text style={styles.label}>{viewMoreLabel}</Text>
        </Text>
      </Text>
    );
  }

  const probe = bounds ? Math.floor((bounds.fits + bounds.overflows) / 2) : signs.length;
  function narrow(lines: number) {
    if (bounds) setBounds(lines <= maxLines ? { ...bounds, fits: probe } : { ...bounds, overflows: probe });
    else if (lines <= maxLines) setIsWhole(true);
    else setBounds({ fits: 0, overflows: probe });
  }
  return (
    <View>
      <Text numberOfLines={maxLines} style={style}>
        {text}
      </Text>
      <LineCounter key={probe} style={style} onCount={narrow}>
        {bounds ? `${startOf(probe)}${ELLIPSIS} ${viewMoreLabel}` : text}
      </LineCounter>
    </View>
  );
}

const styles = StyleSheet.create({ label: { color: colors.text } });
