import Heart from 'lucide-react-native/icons/heart';
import Star from 'lucide-react-native/icons/star';
import type { ComponentProps } from 'react';
import { Pressable, Text, View } from 'react-native';
import { useRecord } from '#/character/profile/useRecord';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { useTranslation } from '#/i18n/useTranslation';
import { WholeWords } from '#/platform/drawing/WholeWords';
import { useCharacterMarks } from '#/profile/useCharacterMarks';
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
    <WholeWords style={styles.name}>{name}</WholeWords>
  </View>
);

export function MarkButtons({ id }: { id: string }) {
  const { t } = useTranslation();
  const { likeCounts, fansCount } = useRecord(id, 'likeCounts', 'fansCount');
  const { isLiked, isFavorite, toggleLike, toggleFavorite } = useCharacterMarks(id);

  async function press(toggle: () => Promise<boolean>) {
    if (await toggle()) useChatStore.getState().setShowRatingModalAfterLike(true);
  }

  return (
    <View style={[panelStyles.panel, styles.pair]}>
      <MarkButton
        icon={Heart}
        color={colors.errorText}
        isFilled={isLiked}
        text={`${formatNumber(likeCounts)} ${t('Likes')}`}
        onPress={() => press(toggleLike)}
      />
      <MarkButton
        icon={Star}
        color="#FFD166"
        isFilled={isFavorite}
        text={`${formatNumber(fansCount)} ${t('Favorites')}`}
        onPress={() => press(toggleFavorite)}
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
      <WholeWords style={styles.name}>{text}</WholeWords>
    </Pressable>
  );
}

const styles = ScaledSheet.create({
  pair: { flex: 1, flexDirection: 'row', paddingHorizontal: 4 },
  half: { flex: 1, alignItems: 'center', gap: 4 },
  count: { ...textStyles.heading, lineHeight: 20 },
  name: { width: '100%', fontSize: 11, textAlign: 'center', color: colors.textSecondary },
});
