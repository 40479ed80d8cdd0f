import { Image } from 'expo-image';
import Lock from 'lucide-react-native/icons/lock';
import { useState } from 'react';
import { Pressable, ScrollView, Text, View } from 'react-native';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { inBrief } from '#/lib/cutText';
import { recordsOf } from '#/lib/shapes';
import type { ChatStackParamList, StackScreenProps } from '#/navigation/routeTypes';
import { formatDateParam } from '#/relationship/days/calendarDates';
import { openReward } from '#/relationship/openReward';
import { PortraitGround } from '#/relationship/PortraitGround';
import { RedDot } from '#/relationship/RedDot';
import { kindOfReward, type RewardKind, romanticMomentTitle } from '#/relationship/rewardCodes';
import { useRelEpisodes, useRelLetter, useRelMonologue } from '#/relationship/rewardLists';
import { Tab } from '#/relationship/Tab';
import type { RewardListItem } from '#/relationship/types';
import { useNames } from '#/relationship/useNames';
import { RelationshipRewardModalHost } from '#/relationship/viewers/RelationshipRewardModalHost';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { Icon } from '#/ui/icons/Icon';
import { Awaited } from '#/ui/loading/Awaited';
import { EmptyState } from '#/ui/loading/EmptyState';
import { WexlyModal } from '#/ui/overlays/WexlyModal';
import { AppBackground } from '#/ui/theme/AppBackground';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

type TabKey = 'mailbox' | 'events' | 'inner_world';

/** The code says it, if it can; else the entry's type, or the list that it stands in. */
function kindOfEntry({ reward_code, type }: RewardListItem, tab: TabKey): RewardKind | undefined {
  const byPlace = type === 'dream_slot' ? 'DREAM_SLOT' : tab === 'events' ? 'EVENT_SLOT' : undefined;
  return kindOfReward(reward_code) ?? byPlace;
}

/** "My Rewards": all that the user has unlocked with one character. */
export function RelationshipRewardsPage({
  route,
}: StackScreenProps<ChatStackParamList, 'RelationshipRewards'>) {
  const { characterId } = route.params;
  const { t } = useTranslation();
  const [active, setActive] = useState<TabKey>('mailbox');
  const [isNoticeOpen, setNoticeOpen] = useState(false);
  const closeNotice = () => setNoticeOpen(false);
  const withNames = useNames(characterId);
  const tabs = [
    { key: 'mailbox', label: t('Mailbox'), request: useRelLetter(characterId) },
    { key: 'events', label: t('Events'), request: useRelEpisodes(characterId) },
    { key: 'inner_world', label: t('Inner World'), request: useRelMonologue(characterId) },
  ] as const;
  const { data, error, isValidating, mutate } = tabs.find(({ key }) => key === active)!.request;
  const entries = recordsOf(data?.items, 'reward_code').filter((entry) => entry.is_unlocked);

  const open = (entry: RewardListItem) =>
    openReward(
      { characterId, rewardCode: entry.reward_code, instanceId: entry.instance_id },
      kindOfEntry(entry, active),
    );

  return (
    <AppBackground>
      <PortraitGround characterId={characterId} darkness={0.8} />
      <WexlyHeader title={t('My Rewards')} />
      <View role="tablist" style={styles.tabs}>
        {tabs.map(({ key, label, request: { data: list } }) => {
          const isLocked = key !== 'mailbox' && list?.items?.[0]?.is_unlocked === false;
          return (
            <Tab
              key={key}
              label={label}
              isActive={key === active}
              underlineWidth={s(18)}
              onPress={() => (isLocked ? setNoticeOpen(true) : setActive(key))}
            >
              {isLocked && <Icon icon={Lock} size={s(14)} />}
              {list?.is_active && <RedDot style={styles.dot} />}
            </Tab>
          );
        })}
      </View>
      <ScrollView key={active} showsVerticalScrollIndicator={false} contentContainerStyle={styles.rows}>
        {data === undefined && <Awaited hasFailed={!!error && !isValidating} retry={mutate} />}
        {data !== undefined && entries.length === 0 && (
          <EmptyState text={t(active === 'mailbox' ? 'No messages yet' : 'No data')} style={styles.nothing} />
        )}
        {entries.map((entry) => (
          <Row
            key={`${entry.instance_id} ${entry.reward_code}`}
            entry={entry}
            withNames={withNames}
            onPress={() => open(entry)}
          />
        ))}
      </ScrollView>
      <WexlyModal
        open={isNoticeOpen}
        title={i18nKey('Notice!')}
        content={t('Relationship system locked. Chat with the character to unlock it!')}
        footer={<WexlyButton block text={t('Got it!')} onPress={closeNotice} />}
        onClose={closeNotice}
      />
      <RelationshipRewardModalHost characterId={characterId} />
    </AppBackground>
  );
}

interface RowProps {
  entry: RewardListItem;
  withNames: (text: string) => string;
  onPress: () => void;
}

function Row({ entry, withNames, onPress }: RowProps) {
  const { t } = useTranslation();
  const moment = entry.romantic_moment && {
    ...entry.romantic_moment,
    content: t(romanticMomentTitle(entry.reward_code)),
  };
  const { created_at, content } = entry.event ?? moment ?? entry;
  return (
    <Pressable role="button" onPress={onPress} style={styles.row}>
      <Image source={entry.icon_url} contentFit="contain" style={styles.icon} />
      <View style={styles.texts}>
        {!!created_at && <Text style={styles.date}>{formatDateParam(new Date(created_at * 1000))}</Text>}
        <Text numberOfLines={1} style={styles.text}>
          {withNames(inBrief(content ?? '')).replace(/[\r\n]+/g, ' ')}
        </Text>
      </View>
    </Pressable>
  );
}

const styles = ScaledSheet.create({
  tabs: { flexDirection: 'row' },
  dot: { top: -2, backgroundColor: '#FF5C5C' },
  nothing: { paddingTop: 120 },
  rows: { gap: 10, padding: 16 },
  row: {
    height: 64,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 8,
    backgroundColor: colors.surface,
  },
  icon: { width: 32, height: 32, margin: 16, borderRadius: 8 },
  texts: { flex: 1, gap: 4, paddingRight: 16 },
  date: { fontSize: 12, color: colors.textDisabled },
  text: textStyles.body,
});
