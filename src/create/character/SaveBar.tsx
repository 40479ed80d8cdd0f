import { useNavigation } from '@react-navigation/native';
import Archive from 'lucide-react-native/icons/archive';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { finishSave } from '#/create/finishSave';
import { formStyles } from '#/create/pieces/formStyles';
import { RoundButton } from '#/create/pieces/RoundButton';
import { useCreatePage, useCreateParams, usePageStore } from '#/create/useCreatePage';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { inSeries } from '#/platform/touch/quickTaps';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { colors } from '#/ui/theme/colors';
import { showToast } from '#/ui/toasts/showToast';
import { toastFailure } from '#/ui/toasts/toastFailure';
import { hasPrivateCast, isReadyToSave } from './formRules';
import { saveAsDraft, saveCharacter } from './saveCharacter';

const reportFailure = (error: unknown) => toastFailure(error, i18nKey('Failed to save'));

/** Under the form: the draft box, the save as a draft, and the save for good. */
export function SaveBar({ isAdvanced }: { isAdvanced: boolean }) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const params = useCreateParams();
  const isEdit = !!params.isEdit;
  const { jumpTo } = useCreatePage();
  const store = usePageStore();
  const isReady = useStore(store, isReadyToSave);
  const isHeldBack = useStore(store, hasPrivateCast);
  const isSaving = useStore(store, (form) => form.isSaving);
  const [isSavingDraft, whileSavingDraft] = useOneAtATime();

  async function handleSave() {
    const saved = await saveCharacter(store, { isEdit, isAdvanced }).catch(reportFailure);
    if (saved) finishSave(navigation, { isEdit, ...saved });
  }

  const handleSaveDraft = () =>
    saveAsDraft(store).then(
      (saved) => saved && showToast({ type: 'success', text2: t('Save successfully') }),
      reportFailure,
    );

  if (params.from === 'role_card') {
    return (
      <View style={[formStyles.footer, styles.bar]}>
        <WexlyButton text={t('Save')} disabled={!isReady} onPress={navigation.goBack} block />
      </View>
    );
  }
  return (
    <View style={[formStyles.footer, styles.bar]}>
      <RoundButton
        icon={Archive}
        label={t('Draft Box')}
        size={42}
        onPress={() => jumpTo('DraftBox')}
        style={styles.draftBox}
      />
      <WexlyButton
        type="secondary"
        text={t('Save')}
        loading={isSavingDraft}
        onPress={() => whileSavingDraft(handleSaveDraft)}
        style={styles.draft}
      />
      <WexlyButton
        ref={inSeries('unasked')}
        text={isHeldBack ? t('Contains Private Characters') : t(isEdit ? 'Confirm' : 'Create')}
        disabled={!isReady}
        loading={isSaving}
        onPress={handleSave}
        style={formStyles.fill}
        textStyle={isHeldBack && styles.longLabel}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { paddingBottom: 24 },
  draftBox: { backgroundColor: colors.surface },
  draft: { minWidth: 92 },
  longLabel: { fontSize: 13 },
});
