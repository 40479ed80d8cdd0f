import { useNavigation } from '@react-navigation/native';
import { Pressable, Text, View } from 'react-native';
import { serverKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import type { InboxMessage } from '#/inbox/inboxApi';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import {
  getActorId,
  getChatTarget,
  getCommentTarget,
  getSceneDescriptionKey,
  isCommentScene,
} from './engagement';
import { plainTextsOf } from './plainTexts';
import { RowPicture, SendTime } from './rowParts';

/** What somebody did with a work or a comment of the user. Who, what and where each lead their own way. */
export function EngagementItem({ item }: { item: InboxMessage }) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { title, content } = plainTextsOf(item);
  const [avatar, picture] = item.image ?? [];
  const scene = item.data?.scene;
  const hasQuote = isCommentScene(scene) && item.content !== '';
  const userId = getActorId(item);
  const chat = getChatTarget(item);
  const comment = getCommentTarget(item);

  return (
    <View testID="engagement" style={[styles.row, hasQuote && styles.high]}>
      <Pressable
        role="button"
        aria-label={title}
        disabled={!userId}
        onPress={() => navigation.navigate('ProfileStack', { screen: 'UserProfile', params: { userId } })}
      >
        <RowPicture uri={avatar} isRound />
      </Pressable>
      <Pressable
        role={comment && 'button'}
        disabled={!comment}
        onPress={() => comment && navigation.navigate('ChatDetail', { screen: 'Comments', params: comment })}
        style={styles.texts}
      >
        <Text numberOfLines={1} style={styles.name}>
          {title}
        </Text>
        <Text numberOfLines={hasQuote ? 1 : 2} style={styles.action}>
          {t(getSceneDescriptionKey(scene) ?? serverKey(content))}
        </Text>
        {hasQuote && (
          <Text numberOfLines={1} style={styles.quote}>
            {item.content}
          </Text>
        )}
        <SendTime seconds={item.send_time} />
      </Pressable>
      {!!picture && (
        <Pressable
          role="button"
          aria-label={t('Chat')}
          disabled={!chat}
          onPress={() =>
            chat && navigation.navigate('ChatDetail', { screen: 'ChatDetailPage', params: chat })
          }
        >
          <RowPicture uri={picture} />
        </Pressable>
      )}
    </View>
  );
}

const styles = ScaledSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', height: 82, paddingHorizontal: 18 },
  high: { height: 112 },
  texts: { flex: 1, alignSelf: 'stretch', justifyContent: 'center', gap: 3, paddingHorizontal: 12 },
  name: textStyles.label,
  action: { ...textStyles.small, color: colors.textSoft },
  quote: {
    ...textStyles.small,
    color: colors.textSecondary,
    marginVertical: 4,
    paddingLeft: 6,
    borderLeftWidth: 2,
    borderColor: colors.outline,
  },
});
