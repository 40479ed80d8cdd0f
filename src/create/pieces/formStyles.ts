import { StyleSheet } from 'react-native';
import { colors } from '#/ui/theme/colors';
import { textStyles } from '#/ui/theme/textStyles';

/** What recurs on the creation pages, in plain points. */
export const formStyles = StyleSheet.create({
  fill: { flex: 1 },
  page: { paddingHorizontal: 16, paddingTop: 8, paddingBottom: 24 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  footer: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16, paddingTop: 12 },
  title: { ...textStyles.body, fontWeight: '600' },
  required: { color: colors.errorText },
  hint: { ...textStyles.caption, lineHeight: 17, textAlign: 'center' },
  dashedBox: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.outline,
    borderRadius: 10,
    backgroundColor: colors.surface,
  },
  /** Lies over its parent while that is busy. */
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.scrim,
  },
  topRight: { position: 'absolute', top: 6, right: 6 },
});
