/*
 * Draws the bar over the chats: a title on the left, and on the right a switch between list and
 * map and a bell that leads to the inbox. The switch holds no state of its own. Its buttons read
 * the chosen view from the config store and write it back there, so the choice reaches other
 * readers of that store without passing through this header. The bell has its read status
 * refreshed when the screen gains focus.
 */
import { useFocusEffect, useNavigation } from '@react-navigation/native';
import Bell from 'lucide-react-native/icons/bell';
import Corridor from 'lucide-react-native/icons/gallery-vertical-end';
import List from 'lucide-react-native/icons/list';
import { type ComponentProps, useCallback, useEffectEvent } from 'react';
import { Pressable, Text, View } from 'react-native';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { useTranslation } from '#/i18n/useTranslation';
import { useLetterReadStatus } from '#/inbox/useLetterReadStatus';
import { ChatPageType } from '#/stores/chatModes';
import { IconButton } from '#/ui/controls/IconButton';
import { WexlyHeaderLayout } from '#/ui/controls/WexlyHeaderLayout';
import { BadgeDot } from '#/ui/icons/BadgeDot';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';

/** Above the chats: how they are shown, and the way to the inbox. */
export function ChatListHeader() {
  const { t } = useTranslation();
  return (
    <WexlyHeaderLayout
      height={s(44)}
      paddingHorizontal={s(12)}
      left={[
        <Text key="title" role="heading" numberOfLines={1} style={styles.title}>
          {t('Time Corridor')}
        </Text>,
      ]}
      right={[
        <View key="views" role="radiogroup" style={styles.views}>
          <ViewButton type={ChatPageType.GRID} icon={List} label={t('List')} />
          <View style={styles.divider} />
          <ViewButton type={ChatPageType.MAP} icon={Corridor} label={t('Map')} />
        </View>,
        <InboxBell key="inbox" />,
      ]}
    />
  );
}

interface ViewButtonProps {
  type: ChatPageType;
  icon: ComponentProps<typeof Icon>['icon'];
  label: string;
}

function ViewButton({ type, icon, label }: ViewButtonProps) {
  // Both buttons compare the same stored value with their own type, so they cannot be checked
  // together. With GRID stored, the first is white and the map button is faint.
  const { chatPageType, setChatPageType } = useConfigPersistStore();
  const isChosen = chatPageType === type;
  return (
    <Pressable
      role="radio"
      aria-checked={isChosen}
      aria-label={label}
      onPress={() => setChatPageType(type)}
      hitSlop={8}
      style={styles.view}
    >
      <Icon icon={icon} size={s(18)} color={isChosen ? 'white' : 'rgba(255, 255, 255, 0.35)'} />
    </Pressable>
  );
}

function InboxBell() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { data, mutate, isLoading } = useLetterReadStatus();
  // Sees isLoading and mutate of the latest render, although the callback below is made once.
  // While the status is still loading, no second request is started.
  const refresh = useEffectEvent(() => {
    if (!isLoading) mutate();
  });
  // The callback must stay the same one between renders: useFocusEffect runs again when it gets a
  // new function, so each drawing of a focused screen would refresh again.
  useFocusEffect(useCallback(() => refresh(), []));
  return (
    <View>
      <IconButton
        icon={Bell}
        label={t('Notification')}
        onPress={() => navigation.navigate('NotificationStack')}
      />
      {data?.unread_messages && <BadgeDot style={styles.dot} />}
    </View>
  );
}

const styles = ScaledSheet.create({
  title: { flexShrink: 1, color: colors.text, fontSize: 20, fontWeight: '700' },
  views: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 30,
    borderRadius: 15,
    backgroundColor: colors.surfaceRaised,
  },
  view: { width: 40, height: 30, alignItems: 'center', justifyContent: 'center' },
  dot: { top: 4, right: 4, width: 6, height: 6 },
  divider: { width: 1, height: 12, backgroundColor: 'rgba(255, 255, 255, 0.15)' },
});
