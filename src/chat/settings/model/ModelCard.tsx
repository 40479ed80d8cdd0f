import { Pressable, Text, View } from 'react-native';
import { ChosenMark } from '#/chat/settings/frame/ChosenMark';
import { useTranslation } from '#/i18n/useTranslation';
import type { ChatModel } from '#/net/types';
import { GemIcon } from '#/ui/icons/GemIcon';
import { WexlySkeleton } from '#/ui/loading/WexlySkeleton';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { getModelBadgeDisplay, tagColors } from './modelTitles';

interface Props {
  model: ChatModel;
  isSelectedModel: boolean;
  /** What the chip says, where there is one. */
  price?: string;
  /** The last line, where there is one. */
  range?: string;
  imgPrimaryColor?: string;
  onSelect: () => void;
}

export function ModelCard({ model, isSelectedModel, price, range, imgPrimaryColor, onSelect }: Props) {
  const { t } = useTranslation();
  const tagColor = tagColors.get(model.badge ?? '');
  return (
    <Pressable
      role="radio"
      aria-checked={isSelectedModel}
      onPress={onSelect}
      style={[
        styles.card,
        !!imgPrimaryColor && { backgroundColor: imgPrimaryColor },
        isSelectedModel && styles.selected,
      ]}
    >
      <View style={styles.titleRow}>
        <Text style={styles.title}>{(model.name ?? '') + getModelBadgeDisplay(model.badge)}</Text>
        {tagColor && (
          <Text style={[styles.tag, { backgroundColor: tagColor }]}>
            {t(model.badge === 'New' ? 'New' : 'Hot')}
          </Text>
        )}
      </View>
      {isSelectedModel ? (
        <ChosenMark size={s(20)} style={styles.mark} />
      ) : (
        <View style={[styles.mark, styles.ring]} />
      )}
      {!!price && (
        <View style={styles.chip}>
          <GemIcon size={s(14)} />
          <Text style={styles.price}>{price}</Text>
        </View>
      )}
      {!!model.description && <Text style={styles.description}>{model.description}</Text>}
      {!!range && <Text style={styles.range}>{range}</Text>}
    </Pressable>
  );
}

export const ModelCardSkeleton = () => (
  <View style={styles.card}>
    {(['40%', '65%', '90%'] as const).map((width) => (
      <WexlySkeleton key={width} style={[styles.line, { width }]} />
    ))}
  </View>
);

const styles = ScaledSheet.create({
  card: {
    alignItems: 'flex-start',
    gap: 8,
    padding: 14,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: 'transparent',
    backgroundColor: colors.surface,
  },
  selected: { borderColor: 'rgba(243, 162, 49, 0.7)' },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 8, marginRight: 28 },
  title: { ...textStyles.heading, flexShrink: 1 },
  tag: {
    flexShrink: 0,
    minWidth: 28,
    paddingHorizontal: 4,
    borderRadius: 7,
    borderBottomLeftRadius: 2,
    fontSize: 9,
    lineHeight: 14,
    fontWeight: '700',
    textAlign: 'center',
    color: colors.text,
  },
  mark: { position: 'absolute', top: 14, right: 14 },
  ring: { width: 20, height: 20, borderWidth: 1.5, borderRadius: 10, borderColor: colors.textSoft },
  chip: {
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: 11,
    backgroundColor: colors.surfaceHigh,
  },
  price: { flexShrink: 1, fontSize: 12, color: colors.text },
  description: { ...textStyles.secondary, fontSize: 13, lineHeight: 18 },
  range: { fontSize: 12, color: colors.textSoft },
  line: { height: 16, borderRadius: 8 },
});
