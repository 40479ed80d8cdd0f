import MessageSquareText from 'lucide-react-native/icons/message-square-text';
import { Pressable, ScrollView, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import type { NotificationStackParamList, StackScreenProps } from '#/navigation/routeTypes';
import { BackButton } from '#/ui/controls/BackButton';
import { WexlyHeaderLayout } from '#/ui/controls/WexlyHeaderLayout';
import { Icon } from '#/ui/icons/Icon';
import { Awaited } from '#/ui/loading/Awaited';
import { AppBackground } from '#/ui/theme/AppBackground';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { getValidVideoUrls } from './getValidVideoUrls';
import { LetterDetailVideo } from './LetterDetailVideo';
import { MarkdownRenderer } from './MarkdownRenderer';
import { useLetterDetail } from './useLetterDetail';

export function LetterDetail({
  route,
  navigation,
}: StackScreenProps<NotificationStackParamList, 'NotificationDetail'>) {
  const { t } = useTranslation();
  const { data, error, retry } = useLetterDetail(route.params.tab, route.params.id);
  return (
    <AppBackground>
      <WexlyHeaderLayout
        height={50}
        paddingHorizontal={5}
        left={[<BackButton key="back" />]}
        right={[
          <Pressable
            key="feedback"
            role="button"
            hitSlop={10}
            onPress={() => navigation.navigate('SettingStack', { screen: 'Feedback' })}
            style={styles.feedback}
          >
            <Icon icon={MessageSquareText} size={s(24)} />
            <Text style={styles.feedbackText}>{t('Feedback')}</Text>
          </Pressable>,
        ]}
      />
      {!data && <Awaited hasFailed={!!error} error={error} retry={retry} />}
      {data && (
        <ScrollView contentContainerStyle={styles.body}>
          <Text role="heading" style={styles.title}>
            {data.title}
          </Text>
          <MarkdownRenderer text={data.content} normalStyle={styles.text} />
          <View style={styles.videos}>
            {getValidVideoUrls(data.video_urls).map((url) => (
              <LetterDetailVideo key={url} url={url} />
            ))}
          </View>
        </ScrollView>
      )}
    </AppBackground>
  );
}

const styles = ScaledSheet.create({
  feedback: {
    marginRight: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    height: 32,
    paddingHorizontal: 12,
    borderRadius: 16,
    backgroundColor: colors.surfaceHigh,
  },
  feedbackText: textStyles.small,
  body: { paddingHorizontal: 30, paddingBottom: 20 },
  title: { ...textStyles.heading, marginVertical: 12 },
  text: { color: 'rgba(255, 255, 255, 0.8)' },
  videos: { gap: 12, marginTop: 16 },
});
