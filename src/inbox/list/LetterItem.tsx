import { useNavigation } from '@react-navigation/native';
import { Pressable, Text, View } from 'react-native';
import type { InboxMessage } from '#/inbox/inboxApi';
import type { InboxTab } from '#/inbox/tabs';
import { inBrief } from '#/lib/cutText';
import type { NotificationStackParamList, StackNavigation } from '#/navigation/routeTypes';
import { BadgeDot } from '#/ui/icons/BadgeDot';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { EngagementItem } from './EngagementItem';
import { plainTextsOf } from './plainTexts';
import { RowPicture, SendTime } from './rowParts';

export function LetterItem({ item, tab }: { item: InboxMessage; tab: InboxTab }) {
  const navigation = useNavigation<StackNavigation<NotificationStackParamList>>();
  if (tab === 'Engagement') return <EngagementItem item={item} />;
  const { title, content } = plainTextsOf(item);
  const picture = item.image?.[0];
  return (
    <Pressable
      role="button"
      testID="letter"
      onPress={() => navigation.navigate('NotificationDetail', { tab, id: item.message_id })}
      style={styles.card}
    >
      {!!picture && <RowPicture uri={picture} />}
      <View style={styles.texts}>
        <View style={styles.top}>
          <Text numberOfLines={2} style={styles.title}>
            {title}
          </Text>
          <SendTime seconds={item.send_time} />
        </View>
        <Text numberOfLines={2} style={styles.preview}>
          {inBrief(content)}
        </Text>
      </View>
      {item.read_time === 0 && <BadgeDot style={styles.dot} />}
    </Pressable>
  );
}

const styles = ScaledSheet.create({
  card: {
    flexDirection: 'row',
    alignSelf: 'center',
    gap: 12,
    width: '90%',
    padding: 16,
    borderRadius: 16,
    backgroundColor: colors.shade,
  },
  texts: { flex: 1, gap: 4 },
  top: { flexDirection: 'row', alignItems: 'flex-start', gap: 20 },
  title: { ...textStyles.small, flex: 1, lineHeight: 18 },
  preview: { ...textStyles.caption, color: colors.textSoft, lineHeight: 17 },
  dot: { top: 10, right: 8, width: 6, height: 6 },
});
