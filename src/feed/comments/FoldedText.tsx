import { useState } from 'react';
import { Pressable, Text } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { cutText } from '#/lib/cutText';
import { LineCounter } from '#/platform/drawing/LineCounter';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

const MOST_LINES = 4;
/** Leaves room for "... Expand" on the last line. */
const CUT_MARGIN = 8;
/** So short a text fits whatever its letters are, and is spared the measuring. */
const SURELY_FITS = /^.{0,48}$/;

interface Props {
  text: string;
  /** Of a text that has nothing to fold. */
  onPress: () => void;
  onLongPress: () => void;
}

/** A text that is folded to four lines. It is measured once: a translation is cut where the original was. */
export function FoldedText({ text, onPress, onLongPress }: Props) {
  const { t } = useTranslation();
  const [measured, setMeasured] = useState<{ cut?: number } | undefined>(
    SURELY_FITS.test(text) ? {} : undefined,
  );
  const [isUnfolded, setIsUnfolded] = useState(false);
  const cut = measured?.cut;

  return (
    <Pressable
      tabIndex={cut === undefined ? -1 : 0}
      onPress={cut === undefined ? onPress : () => setIsUnfolded(!isUnfolded)}
      onLongPress={onLongPress}
    >
      <Text numberOfLines={measured ? undefined : MOST_LINES} style={styles.text}>
        {cut === undefined || isUnfolded ? text : `${cutText(text, cut)}...`}
        {cut !== undefined && <Text style={styles.fold}> {t(isUnfolded ? 'Collapse' : 'Expand')}</Text>}
      </Text>
      {!measured && (
        <LineCounter
          style={styles.text}
          headLines={MOST_LINES}
          onCount={(lines, headLength) =>
            setMeasured(lines > MOST_LINES ? { cut: headLength - CUT_MARGIN } : {})
          }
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
