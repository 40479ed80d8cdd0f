import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { Pressable, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { useProfile } from '#/profile/useProfile';
import { formatLargeNumber } from '#/ui/text/counts';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { useScreenFocus } from '#/ui/useScreenFocus';

/** The four counters under a profile's header. */
export function FollowInfo({ userId }: { userId: string }) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { followerInfo: stats, followerInfoMutate } = useProfile(userId);
  const isFocused = useScreenFocus();
  useEffect(() => {
    if (isFocused) void followerInfoMutate();
  }, [isFocused, followerInfoMutate]);

  // A count that nobody has read yet is not a zero; one that the service doesn't have is.
  const shown = (count = 0) => (stats === undefined ? '–' : formatLargeNumber(count));
  const opening = (type: 'followers' | 'following') =>
    userId
      ? () => navigation.navigate('ProfileStack', { screen: 'Follow', params: { userId, type } })
      : undefined;

  return (
    <View style={styles.row}>
      <Counter label={t('Followers')} value={shown(stats?.followees_count)} onPress={opening('followers')} />
      <Counter label={t('Following')} value={shown(stats?.followers_count)} onPress={opening('following')} />
      <Counter label={t('Likes')} value={shown(stats?.characters_received_likes)} />
      <Counter label={t('Interactions')} value={shown(stats?.total_interactions)} />
    </View>
  );
}

function Counter({ label, value, onPress }: { label: string; value: string; onPress?: () => void }) {
  const Box = onPress ? Pressable : View;
  return (
    <Box role={onPress && 'link'} onPress={onPress} style={styles.counter}>
      <Text style={styles.value}>{value}</Text>
      <Text numberOfLines={1} style={styles.label}>
        {label}
      </Text>
    </Box>
  );
}

const styles = ScaledSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: 20,
    rowGap: 8,
    paddingHorizontal: 16,
    paddingVertical: 12,
  },
  counter: { gap: 2 },
  value: textStyles.heading,
  label: textStyles.caption,
});
