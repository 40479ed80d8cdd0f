import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';

export const walletColors = {
  gems: '#FF6480',
  coins: '#F2B64A',
  good: '#5FD48A',
  waiting: '#FFA74F',
} as const;

/** What the wallet's pages share. */
export const look = ScaledSheet.create({
  card: { padding: 14, borderRadius: 14, backgroundColor: colors.surface, overflow: 'hidden' },
  dashedCard: {
    padding: 16,
    borderRadius: 14,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.outline,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  grow: { flex: 1 },
  page: { paddingHorizontal: 16, paddingTop: 10, paddingBottom: 40, gap: 14 },
  title: { color: colors.text, fontSize: 15, fontWeight: '600' },
  note: { color: colors.textSoft, fontSize: 12, lineHeight: 17 },
  paragraph: { color: colors.textSecondary, fontSize: 14, lineHeight: 21 },
  buttonText: { color: colors.text, fontSize: 16, fontWeight: '600' },
});
