import { useFocusEffect, useNavigation } from '@react-navigation/native';
import Bell from 'lucide-react-native/icons/bell';
import { useCallback, useEffectEvent } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { IconButton } from '#/ui/IconButton';
import { ScaledSheet, s } from '#/ui/ScaledSheet';
import { WexlyHeaderLayout } from '#/ui/WexlyHeaderLayout';
import { useLetterReadStatus } from './useLetterReadStatus';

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
      right={[<InboxBell key="inbox" />]}
    />
  );
}

function InboxBell() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { data, mutate, isLoading } = useLetterReadStatus();
  const refresh = useEffectEvent(() => {
    if (!isLoading) mutate();
  });
  useFocusEffect(useCallback(() => refresh(), []));
  return (
    <View>
      <IconButton
        icon={Bell}
        label={t('Notification')}
        onPress={() => navigation.navigate('NotificationStack')}
      />
      {data?.unread_messages && <View role="img" aria-label={t('Unread')} style={bellStyles.dot} />}
    </View>
  );
}

const bellStyles = StyleSheet.create({
  dot: {
    position: 'absolute',
    top: 4,
    right: 4,
    width: 6,
    height: 6,
    borderRadius: 3,
    backgroundColor: '#FF3B30',
    pointerEvents: 'none',
  },
});

const styles = ScaledSheet.create({
  title: { flexShrink: 1, color: 'white', fontSize: 20, fontWeight: '700' },
});
