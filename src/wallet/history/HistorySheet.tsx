import { LegendList } from '@legendapp/list/react-native';
import dayjs from 'dayjs';
import ReceiptText from 'lucide-react-native/icons/receipt-text';
import X from 'lucide-react-native/icons/x';
import { type ReactNode, useState } from 'react';
import { Pressable, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '#/i18n/useTranslation';
import { useAppWindow } from '#/platform/drawing/appWindow';
import { IconButton } from '#/ui/controls/IconButton';
import { Icon } from '#/ui/icons/Icon';
import { EmptyState } from '#/ui/loading/EmptyState';
import { Loading } from '#/ui/loading/Loading';
import { WexlyDrawer } from '#/ui/overlays/WexlyDrawer';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { look } from '#/wallet/look';
import { type LoadPage, usePagedRows } from './usePagedRows';

export const HISTORY_PAGE_SIZE = 10;
const LEAST_ROW_HEIGHT = 66;

export interface HistoryRow {
  key: string;
  title: string;
  /** Epoch seconds. */
  time: number;
  note?: string;
  /** What stands at the right. */
  amounts: ReactNode;
  onPress?: () => void;
}

interface ListProps {
  emptyText: string;
  loadPage: LoadPage<HistoryRow>;
  onFailure: (error: unknown) => void;
}

interface Props extends ListProps {
  open: boolean;
  onClose: () => void;
  title: string;
}

/** The sheet of the gem history and of the coin statement. */
export function HistorySheet({ open, onClose, title, ...list }: Props) {
  const { t } = useTranslation();
  const height = useAppWindow().height * 0.85;
  // Each opening has a list of its own, also one that comes while the sheet is still leaving.
  const [opening, setOpening] = useState({ open, number: 0 });
  if (opening.open !== open) setOpening({ open, number: opening.number + Number(open) });

  return (
    <WexlyDrawer
      open={open}
      onClose={onClose}
      title={title}
      fullScreen={false}
      height={height}
      scrollEnabled={false}
      canSwipeDown={false}
      safeArea={false}
      backgroundGradient
      header={
        <View style={styles.header}>
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          <IconButton icon={X} label={t('Close')} onPress={onClose} style={styles.close} />
        </View>
      }
    >
      <List key={opening.number} height={height} {...list} />
    </WexlyDrawer>
  );
}

function List({ height, emptyText, loadPage, onFailure }: ListProps & { height: number }) {
  const { t } = useTranslation();
  const { bottom } = useSafeAreaInsets();
  const { rows, isLoading, hasFailed, loadMore } = usePagedRows(
    loadPage,
    height / s(LEAST_ROW_HEIGHT),
    onFailure,
  );

  const notice = (
    <View style={[styles.notice, { paddingBottom: Math.max(70, bottom) }]}>
      {isLoading && <Loading />}
      {hasFailed && (
        <EmptyState
          hasFailed
          text={t('Please try again later')}
          actionText={t('Retry')}
          onAction={loadMore}
        />
      )}
    </View>
  );

  if (rows.length === 0) {
    const picture = <Icon icon={ReceiptText} size={s(56)} color={colors.textDisabled} />;
    return (
      <View style={styles.middle}>
        {isLoading || hasFailed ? notice : <EmptyState text={emptyText} picture={picture} />}
      </View>
    );
  }
  return (
    <LegendList<HistoryRow>
      tabIndex={0}
      data={rows}
      keyExtractor={(row) => row.key}
      renderItem={({ item, index }: { item: HistoryRow; index: number }) => (
        <Row row={item} isFirst={index === 0} />
      )}
      recycleItems
      estimatedItemSize={s(LEAST_ROW_HEIGHT)}
      // What has failed is asked for again by hand: the list would ask without end.
      onEndReached={hasFailed ? undefined : loadMore}
      onEndReachedThreshold={0.1}
      ListFooterComponent={notice}
      showsVerticalScrollIndicator={false}
      style={look.grow}
    />
  );
}

function Row({
  row: { title, time, note, amounts, onPress },
  isFirst,
}: {
  row: HistoryRow;
  isFirst: boolean;
}) {
  const Frame = onPress ? Pressable : View;
  return (
    <Frame
      {...(onPress && { role: 'button', onPress })}
      testID="history-row"
      style={[styles.row, !isFirst && styles.parted]}
    >
      <View style={styles.texts}>
        <Text style={styles.rowTitle}>{title}</Text>
        <Text style={look.note}>{dayjs.unix(time).format('YYYY/MM/DD HH:mm')}</Text>
        {!!note && <Text style={look.note}>{note}</Text>}
      </View>
      <View style={styles.amounts}>{amounts}</View>
    </Frame>
  );
}

export const Amount = ({ text, color, icon }: { text: string; color: string; icon: ReactNode }) => (
  <View style={look.row}>
    <Text style={[look.title, { color }]}>{text}</Text>
    {icon}
  </View>
);

const styles = ScaledSheet.create({
  header: { height: 56, justifyContent: 'center' },
  title: { ...textStyles.heading, paddingHorizontal: 50, textAlign: 'center' },
  close: { position: 'absolute', right: 12 },
  middle: { flex: 1, justifyContent: 'center', paddingBottom: 80 },
  notice: { alignItems: 'center', paddingTop: 16 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: LEAST_ROW_HEIGHT,
    marginHorizontal: 16,
    paddingVertical: 12,
  },
  parted: { borderTopWidth: 1, borderColor: colors.divider },
  texts: { flex: 1, gap: 3 },
  rowTitle: textStyles.body,
  amounts: { alignItems: 'flex-end', gap: 4 },
});
