/*
 * Fills a result tab that found nothing with a drawn picture, a text and, if the caller allows it,
 * a way to create a character.
 */
import { useNavigation } from '@react-navigation/native';
import Svg, { Circle, G, Path, Rect } from 'react-native-svg';
import { useTranslation } from '#/i18n/useTranslation';
import { EmptyState } from '#/ui/loading/EmptyState';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';

interface Props {
  /** Whoever misses a character can make one. */
  canCreate?: boolean;
}

/**
 * canCreate decides just whether an action text is passed; onAction is passed either way. The
 * creators' tab leaves it at false.
 */
export function NoResults({ canCreate = false }: Props) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  return (
    <EmptyState
      picture={<NobodyFound />}
      text={t('No results')}
      actionText={canCreate ? t('Create Now') : undefined}
      onAction={() => navigation.navigate('CreateStack', { screen: 'ProfileDetail' })}
      style={styles.block}
    />
  );
}

/**
 * Used as the stroke of the cards and as the fill of the figure in the glass. SVG paints in
 * document order, so the glass comes after the cards to lie on top of them, and the figure after
 * the glass.
 */
const line = 'rgba(255,255,255,0.25)';

/** A magnifying glass over cards that show nobody. */
const NobodyFound = () => (
  <Svg width={s(159)} height={s(92)} viewBox="0 0 159 92" aria-hidden>
    <G stroke={line} strokeWidth={1.5} strokeDasharray="5 4" fill="rgba(255,255,255,0.03)">
      <Rect x={24} y={18} width={42} height={60} rx={6} transform="rotate(-12 45 48)" />
      <Rect x={93} y={18} width={42} height={60} rx={6} transform="rotate(12 114 48)" />
    </G>
    <Circle cx={77} cy={42} r={25} fill={colors.base} stroke="rgba(255,255,255,0.6)" strokeWidth={3} />
    <Path d="M95.5 60.5L112 77" stroke={colors.accent} strokeWidth={7} strokeLinecap="round" />
    <Circle cx={77} cy={36} r={7} fill={line} />
    <Path d="M63 56a14 11 0 0 1 28 0z" fill={line} />
  </Svg>
);

const styles = ScaledSheet.create({
  block: { marginTop: 64 },
});
