import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { Children, Fragment, isValidElement, type ReactNode } from 'react';
import { Pressable, type StyleProp, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

interface CellProps {
  title?: ReactNode;
  titleStyle?: StyleProp<TextStyle>;
  /** A small second line under the title. */
  label?: string;
  /** Stands at the right: a view as it is, anything else as small text. */
  value?: ReactNode;
  /** Adds a chevron, for rows that open a page. */
  isLink?: boolean;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** A row of a list of settings. */
export function WexlyCell({
  title,
  titleStyle,
  label,
  value,
  isLink = false,
  onPress,
  style,
  testID,
}: CellProps) {
  return (
    <Pressable
      onPress={onPress}
      role={onPress && 'button'}
      accessible={Boolean(onPress)}
      tabIndex={onPress ? 0 : -1}
      style={[styles.row, style]}
      testID={testID}
    >
      <View style={styles.left}>
        {isValidElement(title) ? (
          title
        ) : (
          <Text android_hyphenationFrequency="normal" style={[styles.title, titleStyle]}>
            {title}
          </Text>
        )}
        {label !== undefined && <Text style={styles.small}>{label}</Text>}
      </View>
      <View style={styles.right}>
        {isValidElement(value) || value == null ? (
          value
        ) : (
          <Text style={[styles.small, styles.value]}>{value}</Text>
        )}
        {isLink && <Icon icon={ChevronRight} color={colors.textMuted} />}
      </View>
    </Pressable>
  );
}

interface GroupProps {
  /** Rows; one that's absent takes no place and no separator. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  hideSeparator?: boolean;
}

/** The panel that a few rows share. */
function Group({ children, style, hideSeparator = false }: GroupProps) {
  return (
    <View style={[styles.group, style]}>
      {Children.toArray(children).map((row, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the rows have no other identity
        <Fragment key={i}>
          {i > 0 && !hideSeparator && <View style={styles.separator} />}
          {row}
        </Fragment>
      ))}
    </View>
  );
}

WexlyCell.Group = Group;

const styles = ScaledSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    minHeight: 50,
    paddingHorizontal: 10,
    paddingVertical: 12,
  },
  left: { flex: 1, gap: 3 },
  right: {
    flexShrink: 0,
    maxWidth: '50%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 6,
  },
  title: textStyles.small,
  small: { fontSize: 12, color: colors.textSecondary },
  value: { flexShrink: 1, textAlign: 'right' },
  group: { borderRadius: 8, backgroundColor: colors.surface },
  separator: { height: 1, marginHorizontal: 10, backgroundColor: colors.surface },
});
