/*
 * Lays out one form row: a title line with optional extras on both sides, and the field itself
 * below it. Titles and extras may be plain strings or finished elements, and a single helper
 * decides which of them get a text style. TitleNote builds such an element for the place after the
 * title.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { colors } from '#/ui/theme/colors';
import { textStyles } from '#/ui/theme/textStyles';
import { formStyles } from './formStyles';

interface Props {
  title: ReactNode;
  /**
   * Like the other two styles, it applies only when its content is a string; an element brings its
   * own looks.
   */
  titleStyle?: StyleProp<TextStyle>;
  required?: boolean;
  /** After the title. */
  titleExtra?: ReactNode;
  titleExtraStyle?: StyleProp<TextStyle>;
  /** At the far end. */
  titleRight?: ReactNode;
  titleRightStyle?: StyleProp<TextStyle>;
  children?: ReactNode;
}

/**
 * React Native takes bare text only inside a Text, so strings are wrapped. Everything else passes
 * through untouched, which means a number has to be handed over as a string.
 */
const styled = (content: ReactNode, style: StyleProp<TextStyle>) =>
  typeof content === 'string' ? <Text style={style}>{content}</Text> : content;

/** A labelled row of a form. */
export function CreateFormItem({ title, required, titleExtra, titleRight, children, ...looks }: Props) {
  // The caller's style comes last in each pair and so wins over the default.
  return (
    <View style={styles.item}>
      <View style={styles.label}>
        <View style={styles.left}>
          {styled(title, [formStyles.title, looks.titleStyle])}
          {required && <Text style={formStyles.required}>*</Text>}
          {styled(titleExtra, [styles.extra, looks.titleExtraStyle])}
        </View>
        {styled(titleRight, [styles.right, looks.titleRightStyle])}
      </View>
      {children}
    </View>
  );
}

/** A `titleExtra` behind a thin divider. */
export function TitleNote({ text, children }: { text: string; children?: ReactNode }) {
  // As an element it gets past the string styling, so titleExtraStyle has no effect on it.
  return (
    <View style={styles.note}>
      <View style={styles.divider} />
      <Text style={textStyles.caption}>{text}</Text>
      {children}
    </View>
  );
}

/**
 * The left part takes all spare width, which pushes titleRight to the far end, and wraps when the
 * title and its extras are too long.
 */
const styles = StyleSheet.create({
  item: { paddingBottom: 20 },
  label: { flexDirection: 'row', alignItems: 'center', gap: 6, marginBottom: 9 },
  left: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 3 },
  extra: { marginLeft: 4, fontSize: 12, color: colors.text },
  right: { fontSize: 12, lineHeight: 14, color: colors.textDisabled },
  note: { flexDirection: 'row', alignItems: 'center', gap: 7, marginLeft: 4 },
  divider: { width: 1, height: 10, backgroundColor: colors.outline },
});
