import { LegendList } from '@legendapp/list/react-native';
import MailOpen from 'lucide-react-native/icons/mail-open';
import { useEffect } from 'react';
import { View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { markAllRead } from '#/inbox/markRead';
import { type InboxTab, tabNames, tabs, toTab } from '#/inbox/tabs';
import { useLetterReadStatus } from '#/inbox/useLetterReadStatus';
import { useOneAtATime } from '#/lib/useOneAtATime';
import type { NotificationStackParamList, StackScreenProps } from '#/navigation/routeTypes';
import { logFailure } from '#/net/logFailure';
import { useUserStore } from '#/stores/useUserStore';
import { TextTabs } from '#/ui/controls/TextTabs';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { Icon } from '#/ui/icons/Icon';
import { EmptyState } from '#/ui/loading/EmptyState';
import { Loading } from '#/ui/loading/Loading';
import { Unreachable } from '#/ui/loading/Unreachable';
import { AppBackground } from '#/ui/theme/AppBackground';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { showToast } from '#/ui/toasts/showToast';
import { LetterItem } from './LetterItem';
import { useEngagementList, usePersonalList, useSystemList } from './useMessageList';

/** The inbox. Its tab lives in the route, so that a link changes it as a tap does. */
export function Letter({ route, navigation }: StackScreenProps<NotificationStackParamList, 'Notification'>) {
  const { t } = useTranslation();
  const tab = toTab(route.params?.tab);
  const userId = useUserStore((state) => state.userId);
  const { data: status, mutate: refreshStatus } = useLetterReadStatus();
  const [, oneAtATime] = useOneAtATime();

  // biome-ignore lint/correctness/useExhaustiveDependencies: each tab asks anew
  useEffect(() => void refreshStatus(), [tab, refreshStatus]);

  async function readAll() {
    if (!userId || (status && !status[tabs[tab].flag])) {
      return showToast({ type: 'info', text2: t('No unread messages') });
    }
    try {
      await markAllRead(tab, userId);
      showToast({ type: 'success', text2: t('All messages marked as read') });
    } catch (error) {
      logFailure('[ReadAll] failed:', error);
      showToast({ type: 'error', text2: t('Operation Failed') });
    }
  }

  return (
    <AppBackground>
      <WexlyHeader
        title={t('Notification')}
        rightText={t('All Read')}
        rightPress={() => oneAtATime(readAll)}
      />
      <TextTabs
        tabs={tabNames.map((id) => ({ id, label: t(tabs[id].label), hasDot: status?.[tabs[id].flag] }))}
        selected={tab}
        onSelect={(chosen) => navigation.setParams({ tab: chosen })}
        markColor={colors.text}
        restingColor={colors.textMuted}
      />
      <Messages key={`${userId} ${tab}`} tab={tab} />
    </AppBackground>
  );
}

function Messages({ tab }: { tab: InboxTab }) {
  const { t } = useTranslation();
  const fetchesAll = tab === 'Engagement';
  const System = useSystemList(fetchesAll ? 'System' : tab);
  const Personal = usePersonalList(fetchesAll ? 'Personal' : tab);
  const Engagement = useEngagementList(tab);
  const { data, isLoading, hasFailed, reload, loadMore } = { System, Personal, Engagement }[tab];
  return (
    <LegendList
      testID="messages"
      data={data}
      keyExtractor={({ message_id }) => String(message_id)}
      estimatedItemSize={s(112)}
      // The list sets aside as many places as its first page has rows; drawing far ahead would need more.
      drawDistance={120}
      recycleItems={false}
      renderItem={({ item }) => (
        <View style={styles.row}>
          <LetterItem item={item} tab={tab} />
        </View>
      )}
      ListEmptyComponent={
        <View style={styles.empty}>
          {isLoading ? (
            <Loading />
          ) : hasFailed ? (
            <Unreachable onRetry={reload} />
          ) : (
            <EmptyState
              picture={<Icon icon={MailOpen} size={s(90)} color={colors.outline} />}
              text={t("You Don't Have Any Notifications")}
            />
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

const styles = ScaledSheet.create({
  list: { flex: 1 },
  content: { paddingBottom: 50 },
  row: { paddingTop: 12 },
  empty: { alignItems: 'center', paddingTop: 160 },
});
