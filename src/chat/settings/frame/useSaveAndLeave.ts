import { useNavigation } from '@react-navigation/native';
import { i18n } from '#/i18n/i18n';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { logFailure } from '#/net/logFailure';
import { showToast } from '#/ui/toasts/showToast';

interface Outcomes {
  onSaved?: () => void;
  onFailed: () => void;
}

const usualOutcomes: Outcomes = {
  onSaved: () => showToast({ type: 'success', text2: i18n.t('Save successfully') }),
  onFailed: () => showToast({ type: 'error', text2: i18n.t('Save failed') }),
};

/** Runs a page's save, one at a time. A failure keeps the page; a success closes it, unless it was left. */
export function useSaveAndLeave({ onSaved, onFailed }: Outcomes = usualOutcomes) {
  const navigation = useNavigation();
  const [isSaving, start] = useOneAtATime();

  const saveAndLeave = (save: () => Promise<unknown>) =>
    start(() =>
      save().then(
        () => {
          onSaved?.();
          if (navigation.isFocused()) navigation.goBack();
        },
        (error) => {
          logFailure('Failed to save a chat setting:', error);
          onFailed();
        },
      ),
    );

  return { isSaving, saveAndLeave };
}
