import Heart from 'lucide-react-native/icons/heart';
import Star from 'lucide-react-native/icons/star';
import type { ComponentProps } from 'react';
import { Pressable, Text, View } from 'react-native';
import { toggleFavorite, toggleLike } from '#/character/profile/marks';
import { useRecord } from '#/character/profile/useRecord';
import { useTranslation } from '#/i18n/useTranslation';
import { Icon } from '#/ui/icons/Icon';
import { formatNumber } from '#/ui/text/counts';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { panelStyles } from './Panel';

export function Counters({ id }: { id: string }) {
  const { totalMessages, connectionCount } = useRecord(id, 'totalMessages', 'connectionCount');
  return <CountsPanel interactions={totalMessages} connectors={connectionCount} />;
}

export function CountsPanel({ interactions, connectors }: { interactions: number; connectors: number }) {
  const { t } = useTranslation();
  return (
    <View style={[panelStyles.panel, styles.pair]}>
      <Counter count={interactions} name={t('Interactions')} />
      <Counter count={connectors} name={t('Connectors')} />
    </View>
  );
}

const Counter = ({ count, name }: { count: number; name: string }) => (
  <View style={styles.half}>
    <Text style={styles.count}>{formatNumber(count)}</Text>
    <Text style={styles.name}>{name}</Text>
  </View>
);

export function MarkButtons({ id }: { id: string }) {
  const { t } = useTranslation();
  const { isLiked, likeCounts, isFollowed, fansCount } = useRecord(
    id,
    'isLiked',
    'likeCounts',
    'isFollowed',
    'fansCount',
  );
  return (
    <View style={[panelStyles.panel, styles.pair]}>
      <MarkButton
        icon={Heart}
        color={colors.errorText}
        isFilled={isLiked}
        text={`${formatNumber(likeCounts)} ${t('Likes')}`}
        onPress={() => toggleLike(id)}
      />
      <MarkButton
        icon={Star}
        color="#FFD166"
        isFilled={isFollowed}
        text={`${formatNumber(fansCount)} ${t('Favorites')}`}
        onPress={() => toggleFavorite(id)}
      />
    </View>
  );
}

function MarkButton({
  icon,
  color,
  isFilled,
  text,
  onPress,
}: ComponentProps<typeof Icon> & { text: string; onPress: () => void }) {
  return (
    <Pressable role="checkbox" aria-checked={isFilled} onPress={onPress} style={styles.half}>
      <Icon icon={icon} size={s(20)} isFilled={isFilled} color={isFilled ? color : colors.text} />
      <Text numberOfLines={2} style={styles.name}>
        {text}
      </Text>
    </Pressable>
  );
}

const styles = ScaledSheet.create({
  pair: { flex: 1, flexDirection: 'row', paddingHorizontal: 4 },
  half: { flex: 1, alignItems: 'center', gap: 4 },
  count: { ...textStyles.heading, lineHeight: 20 },
  name: { fontSize: 11, textAlign: 'center', color: colors.textSecondary },
});
