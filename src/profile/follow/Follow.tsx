import { LegendList } from '@legendapp/list/react-native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import type { ProfileStackParamList, StackScreenProps } from '#/navigation/routeTypes';
import { useProfile } from '#/profile/useProfile';
import { TextTabs } from '#/ui/controls/TextTabs';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { EmptyState } from '#/ui/loading/EmptyState';
import { Loading } from '#/ui/loading/Loading';
import { Unreachable } from '#/ui/loading/Unreachable';
import { AppBackground } from '#/ui/theme/AppBackground';
import { colors } from '#/ui/theme/colors';
import { FollowRow, ROW_HEIGHT } from './FollowRow';
import { type FollowTab, useFollowList } from './useFollowList';

/** Who follows a user, and whom the user follows. */
export function Follow({ route }: StackScreenProps<ProfileStackParamList, 'Follow'>) {
  const { t } = useTranslation();
  const { userId, type } = route.params;
  const { nickname, isSelf } = useProfile(userId);
  const [tab, setTab] = useState<FollowTab>(type === 'following' ? type : 'followers');
  return (
    <AppBackground>
      <WexlyHeader title={nickname} titleNumberOfLines={1} />
      <TextTabs<FollowTab>
        tabs={[
          { id: 'followers', label: t('Followers') },
          { id: 'following', label: t('Following') },
        ]}
        selected={tab}
        onSelect={setTab}
        markColor={colors.textSecondary}
      />
      <FollowList key={`${userId} ${tab}`} tab={tab} userId={userId} isOwn={isSelf} />
    </AppBackground>
  );
}

function FollowList({ tab, userId, isOwn }: { tab: FollowTab; userId: string; isOwn: boolean }) {
  const { t } = useTranslation();
  const { users, isLoading, hasFailed, reload, loadMore, handleFollow } = useFollowList(tab, userId);
  return (
    <LegendList
      testID="follow-list"
      data={users}
      extraData={handleFollow}
      recycleItems
      keyExtractor={({ user_id }) => user_id}
      getFixedItemSize={() => ROW_HEIGHT}
      renderItem={({ item }) => (
        <FollowRow user={item} tab={tab} onToggle={isOwn ? () => handleFollow(item) : undefined} />
      )}
      ListEmptyComponent={
        <View style={styles.empty}>
          {isLoading ? (
            <Loading />
          ) : hasFailed ? (
            <Unreachable onRetry={reload} />
          ) : (
            <EmptyState text={t(tab === 'followers' ? 'No Followers' : 'No Following')} />
          )}
        </View>
      }
      onEndReached={loadMore}
      onEndReachedThreshold={0.5}
      style={styles.list}
      contentContainerStyle={styles.content}
    />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: { paddingBottom: 50 },
  empty: { height: 300, alignItems: 'center', justifyContent: 'center' },
});
