import BookOpen from 'lucide-react-native/icons/book-open';
import { useEffect } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { markFirstInteractive } from '#/analytics/firstInteractive';
import { getImagePrimaryColor } from '#/create/createApi';
import { noPickedPicture } from '#/create/picture/pickedPicture';
import { PictureBox } from '#/create/pieces/PictureBox';
import { useCreateGuide } from '#/create/useCreateGuide';
import { useCreatePage, usePageStore } from '#/create/useCreatePage';
import { useTranslation } from '#/i18n/useTranslation';
import { useFields } from '#/lib/useFields';
import { logFailure } from '#/net/logFailure';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { textStyles } from '#/ui/theme/textStyles';

const reportInteractive = () =>
  markFirstInteractive('create', { entry_type: 'tab', route_name: 'ProfileDetail' });

/** The top of the form: the character's picture, and the way to the guide. */
export function FormPicture() {
  const { t } = useTranslation();
  const { jumpTo } = useCreatePage();
  const store = usePageStore();
  const { image, imageKey, contentType } = useFields(store, 'image', 'imageKey', 'contentType');
  const { handleGuidePress } = useCreateGuide(contentType);

  useEffect(() => {
    if (!imageKey) return;
    getImagePrimaryColor(imageKey).then(
      ({ primary_color }) =>
        store.getState().imageKey === imageKey && store.getState().setPrimaryColor(primary_color),
      (error) => logFailure('Failed to fetch primary color:', error),
    );
  }, [store, imageKey]);

  return (
    <View onLayout={reportInteractive}>
      <PictureBox
        uri={image}
        label={t('Create Avatar')}
        staysPressable
        onEdit={() => jumpTo('Create')}
        onDelete={() => store.setState({ ...noPickedPicture, image: '' })}
      />
      <Pressable role="link" onPress={handleGuidePress} hitSlop={10} style={styles.guide}>
        <Icon icon={BookOpen} size={14} color={colors.textSecondary} />
        <Text style={styles.guideText}>{t('Guide')}</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  guide: {
    position: 'absolute',
    top: 0,
    right: 0,
    maxWidth: '26%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    flexWrap: 'wrap',
    columnGap: 4,
  },
  guideText: { flexShrink: 1, ...textStyles.small, color: colors.textSecondary },
});
