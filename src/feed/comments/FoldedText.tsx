import { Pressable, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { cutText, inBrief } from '#/lib/cutText';
import { useWhenIdle } from '#/lib/useWhenIdle';
import { LineCounter } from '#/platform/drawing/LineCounter';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import type { Fold } from './createCommentBoard';

const MOST_LINES = 4;
/** Leaves room for "... Expand" on the last line. */
const CUT_MARGIN = 8;
/** So short a text needs no folding, and is spared the measuring. Latin letters are half as wide as the widest. */
const SHORT = /^(.{0,48}|[ -\u024f\u2010-\u2026]{0,96})$/;

interface Props {
  original: string;
  /** The original, or its translation. */
  text: string;
  /** Its owner keeps it: a row is used again for another comment. */
  fold?: Fold;
  onFold: (fold: Fold) => void;
  onLongPress: () => void;
}

/**
 * A text that is folded to four lines; one that fits leaves presses to what is around it. It is measured once: a
 * translation is cut where the original was.
 */
export function FoldedText({ original, text, fold, onFold, onLongPress }: Props) {
  const { t } = useTranslation();
  if (!fold && !SHORT.test(original))
    return <Unmeasured key={original} original={original} text={text} onFold={onFold} />;
  if (fold?.cut === undefined) return <Text style={styles.text}>{text}</Text>;

  const { cut, isOpen } = fold;
  return (
    <Pressable onPress={() => onFold({ cut, isOpen: !isOpen })} onLongPress={onLongPress}>
      <Text style={styles.text}>
        {isOpen ? text : `${cutText(text, cut)}...`}
        <Text style={styles.fold}> {t(isOpen ? 'Collapse' : 'Expand')}</Text>
      </Text>
    </Pressable>
  );
}

/** The frame that draws a row has enough to do: its lines are counted in a later one. */
function Unmeasured({ original, text, onFold }: Pick<Props, 'original' | 'text' | 'onFold'>) {
  const isDue = useWhenIdle(true);
  return (
    <View>
      <Text numberOfLines={MOST_LINES} style={styles.text}>
        {inBrief(text)}
      </Text>
      {isDue && (
        <LineCounter
          style={styles.text}
          headLines={MOST_LINES}
          onCount={(lines, headLength) => onFold(lines > MOST_LINES ? { cut: headLength - CUT_MARGIN } : {})}
        >
          {inBrief(original)}
        </LineCounter>
      )}
    </View>
  );
}

const styles = ScaledSheet.create({
  text: { ...textStyles.body, lineHeight: 20 },
  fold: { color: '#F3A231' },
});
