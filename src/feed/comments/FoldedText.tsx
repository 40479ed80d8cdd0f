import { Pressable, Text } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { cutText } from '#/lib/cutText';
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
  text: string;
  /** Its owner keeps it: a row is used again for another comment. */
  fold?: Fold;
  onFold: (fold: Fold) => void;
  /** Of a text that has nothing to fold. */
  onPress: () => void;
  onLongPress: () => void;
}

/** A text that is folded to four lines. It is measured once: a translation is cut where the original was. */
export function FoldedText({ text, fold, onFold, onPress, onLongPress }: Props) {
  const { t } = useTranslation();
  const { cut, isOpen } = fold ?? {};
  const isKnown = !!fold || SHORT.test(text);

  return (
    <Pressable
      tabIndex={cut === undefined ? -1 : 0}
      onPress={cut === undefined ? onPress : () => onFold({ cut, isOpen: !isOpen })}
      onLongPress={onLongPress}
    >
      <Text numberOfLines={isKnown ? undefined : MOST_LINES} style={styles.text}>
        {cut === undefined || isOpen ? text : `${cutText(text, cut)}...`}
        {cut !== undefined && <Text style={styles.fold}> {t(isOpen ? 'Collapse' : 'Expand')}</Text>}
      </Text>
      {!isKnown && (
        <LineCounter
          key={text}
          style={styles.text}
          headLines={MOST_LINES}
          onCount={(lines, headLength) => onFold(lines > MOST_LINES ? { cut: headLength - CUT_MARGIN } : {})}
        >
          {text}
        </LineCounter>
      )}
    </Pressable>
  );
}

const styles = ScaledSheet.create({
  text: { ...textStyles.body, lineHeight: 20 },
  fold: { color: '#F3A231' },
});
