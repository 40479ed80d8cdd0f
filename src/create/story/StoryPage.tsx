import { useNavigation } from '@react-navigation/native';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useStore } from 'zustand';
import { sendEvent } from '#/analytics/sendEvent';
import { finishSave } from '#/create/finishSave';
import { formStyles } from '#/create/pieces/formStyles';
import { PictureBox } from '#/create/pieces/PictureBox';
import { PlotFileField, usePlotExposure } from '#/create/pieces/PlotFileField';
import { RatingField } from '#/create/pieces/RatingField';
import { TagsField } from '#/create/pieces/TagsField';
import { PublicSwitch, TextField } from '#/create/pieces/TextField';
import { VisibilityField } from '#/create/pieces/VisibilityField';
import { readStory, useStored } from '#/create/readStored';
import { useCreateStore } from '#/create/stores/useCreateStore';
import { useStoryStore } from '#/create/stores/useStoryStore';
import { useCreatePage, useCreateParams } from '#/create/useCreatePage';
import { useTranslation } from '#/i18n/useTranslation';
import { useFields } from '#/lib/useFields';
import { KeyboardAwareScrollView } from '#/platform/keyboard/KeyboardAwareScrollView';
import { inSeries } from '#/platform/touch/quickTaps';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { Icon } from '#/ui/icons/Icon';
import { Awaited } from '#/ui/loading/Awaited';
import { FormBody } from '#/ui/loading/FormBody';
import { AppBackground } from '#/ui/theme/AppBackground';
import { colors } from '#/ui/theme/colors';
import { textStyles } from '#/ui/theme/textStyles';
import { showToast } from '#/ui/toasts/showToast';
import { StoryCast } from './StoryCast';
import { explainSaveFailure, saveStory } from './saveStory';

/** The form of a story. */
export function StoryPage() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const params = useCreateParams();
  const isEdit = !!params.isEdit;
  const { jumpTo } = useCreatePage();
  const store = useStoryStore(isEdit);
  const story = useStore(store);
  const coverStore = useCreateStore(isEdit, 'story_image');
  const cover = useFields(coverStore, 'image', 'setImage');
  const unread = useStored(store, () => readStory(store, coverStore));
  const plotExposure = usePlotExposure();
  const isComplete = !!(
    story.title &&
    story.summary &&
    story.opening_remarks &&
    cover.image &&
    story.is_public
  );

  useEffect(() => sendEvent('view_create_multi_character'), []);

  async function handleConfirm() {
    const saved = await saveStory(isEdit).catch((error) =>
      showToast({ type: 'error', text2: explainSaveFailure(error) }),
    );
    if (saved) finishSave(navigation, { isEdit, ...saved });
  }

  return (
    <AppBackground>
      <WexlyHeader title={t('Story Detail')} />
      {unread ? (
        <Awaited {...unread} />
      ) : (
        <FormBody isClosed={story.isSaving}>
          <KeyboardAwareScrollView
            bottomOffset={90}
            onScroll={plotExposure.onMoved}
            scrollEventThrottle={100}
            contentContainerStyle={formStyles.page}
          >
            <View style={[formStyles.row, styles.notice]}>
              <Icon icon={TriangleAlert} size={16} color={colors.accentLight} />
              <Text style={styles.noticeText}>
                {t(
                  'Multi-character stories are currently only available in English. More languages coming soon!',
                )}
              </Text>
            </View>
            <TextField
              title={t('Title')}
              required
              limit={50}
              placeholder={t('A unique title for your story.')}
              value={story.title}
              onChange={story.setTitle}
            />
            <TextField
              title={t('Description')}
              required
              limit={1000}
              height="growing"
              placeholder={t(
                'A brief description of your story. This will be displayed on the story card and home page.',
              )}
              value={story.summary}
              onChange={story.setSummary}
            />
            <TextField
              title={t('Opening')}
              required
              isOpening
              limit={20_000}
              height="growing"
              placeholder={t(
                'Write the opening scenario. Use asterisks for narration and "quotes" for dialogue (e.g., *She enters.* "Hello.").',
              )}
              value={story.opening_remarks}
              onChange={story.setOpeningRemarks}
            />
            <TextField
              title={t('Backstory')}
              titleExtra={
                <PublicSwitch
                  value={story.show_development_detail}
                  onChange={story.setShowDevelopmentDetail}
                />
              }
              limit={1_000_000}
              height={140}
              placeholder={t(
                'Describe anything you want about your story, such as the setting, world building, characters, plot elements, or any other details. You can also upload a novel or script directly.',
              )}
              value={story.development_detail}
              onChange={story.setDevelopmentDetail}
            >
              <PlotFileField store={store} {...plotExposure} />
            </TextField>
            <PictureBox
              uri={cover.image}
              label={t('Cover Image')}
              required
              onEdit={() => jumpTo('Create', { isEdit: params.isEdit, from: 'story_image' })}
              onDelete={() => cover.setImage('')}
            />
            <RatingField isLimitless={story.nsfw} onChange={story.setNsfw} />
            <VisibilityField value={story.is_public} onChange={story.setIsPublic} />
            <TagsField
              ids={story.tag_ids}
              onChange={story.setTagIds}
              placeholder={t("Add keywords to describe your story's themes, genres, or characters.")}
            />
            <StoryCast />
          </KeyboardAwareScrollView>
          <View style={formStyles.footer}>
            <WexlyButton
              ref={inSeries('unasked')}
              text={t(isEdit ? 'Confirm' : 'Create')}
              disabled={!isComplete || story.is_plot_file_uploading}
              loading={story.isSaving}
              onPress={handleConfirm}
              block
            />
          </View>
        </FormBody>
      )}
    </AppBackground>
  );
}

const styles = StyleSheet.create({
  notice: { marginBottom: 20, padding: 10, borderRadius: 8, backgroundColor: colors.surface },
  noticeText: { ...textStyles.caption, flex: 1, color: colors.textSecondary },
});
