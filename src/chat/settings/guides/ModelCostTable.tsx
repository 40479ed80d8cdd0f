import { Text, View } from 'react-native';
import { serverKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import type { ChatModel } from '#/net/types';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';

export type PricedModel = Pick<
  ChatModel,
  'text_model_id' | 'name' | 'cost_gem_amount' | 'min_cost_gem_amount'
>;

const FREE_NAMES = ['Free', 'FreeModel'];

/** A game's models come translated, and its table sets the numbers close to their word. */
export function ModelCostTable({ models, isGame }: { models: PricedModel[]; isGame: boolean }) {
  const { t } = useTranslation();
  const gems = (amount?: number) => [amount, t('gems')].join(isGame ? '' : ' ');
  return (
    <View style={styles.table}>
      <Row isHeader cells={[t('Model Name'), t('Model Rate'), t('Minimum Cost')]} />
      {models
        .filter(({ name }) => !FREE_NAMES.includes(name))
        .map(({ text_model_id, name, cost_gem_amount, min_cost_gem_amount }) => (
          <Row
            key={text_model_id}
            cells={[isGame ? name : t(serverKey(name)), gems(cost_gem_amount), gems(min_cost_gem_amount)]}
          />
        ))}
    </View>
  );
}

function Row({ cells: [name, rate, minimum], isHeader }: { cells: string[]; isHeader?: boolean }) {
  const cell = [styles.cell, isHeader && styles.headerCell];
  return (
    <View style={[styles.row, isHeader && styles.header]}>
      <Text style={[cell, styles.name]}>{name}</Text>
      <Text android_hyphenationFrequency="normal" style={cell}>
        {rate}
      </Text>
      <Text android_hyphenationFrequency="normal" style={cell}>
        {minimum}
      </Text>
    </View>
  );
}

const styles = ScaledSheet.create({
  table: { marginTop: 4, borderWidth: 1, borderRadius: 8, borderColor: colors.divider, overflow: 'hidden' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    padding: 10,
    borderTopWidth: 1,
    borderColor: colors.divider,
  },
  header: { borderTopWidth: 0, backgroundColor: colors.surfaceRaised },
  cell: { flex: 2, fontSize: 12, color: colors.textSecondary },
  headerCell: { fontWeight: '600', color: colors.text },
  name: { flex: 2.5 },
});
