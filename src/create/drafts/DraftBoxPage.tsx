import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { formStyles } from '#/create/pieces/formStyles';
import { useCreateNavigation, usePageStore } from '#/create/useCreatePage';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { useAskedAnew } from '#/lib/useAskedAnew';
import { useLinger } from '#/lib/useLinger';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { noneYet } from '#/net/requireData';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { Loading } from '#/ui/loading/Loading';
import { Unreachable } from '#/ui/loading/Unreachable';
import { WexlyModal } from '#/ui/overlays/WexlyModal';
import { AppBackground } from '#/ui/theme/AppBackground';
import { colors } from '#/ui/theme/colors';
import { textStyles } from '#/ui/theme/textStyles';
import { showToast } from '#/ui/toasts/showToast';
import { toastFailure } from '#/ui/toasts/toastFailure';
import { DraftCard } from './DraftCard';
import { deleteDraft, getDraftList } from './draftApi';
import { loadDraft } from './loadDraft';

const MOST_DRAFTS = 10;

export function DraftBoxPage() {
  const { t } = useTranslation();
  const navigation = useCreateNavigation();
  const store = usePageStore();
  const list = useAskedAnew('drafts', () => getDraftList().catch(noneYet), {
    onError: (error) => toastFailure(error, i18nKey('Load failed')),
  });
  const { drafts, total } = list.data ?? { drafts: [], total: 0 };
  const [loadingId, setLoadingId] = useState('');
  const [doomedId, setDoomedId] = useState('');
  const [isDeleting, whileDeleting] = useOneAtATime();
  const isAsking = useLinger(!!doomedId, 300);

  async function load(id: string) {
    setLoadingId(id);
    try {
      if (await loadDraft(store, id)) {
        showToast({ type: 'success', text2: t('Loaded successfully') });
        if (navigation.isFocused()) navigation.goBack();
      }
    } catch (error) {
      toastFailure(error, i18nKey('Load failed'));
    }
    setLoadingId('');
  }

  async function remove() {
    try {
      await deleteDraft({ draft_id: doomedId });
      const left = drafts.filter(({ draft_id }) => draft_id !== doomedId);
      await list.mutate({ drafts: left, total: Math.max(0, total - 1) }, { revalidate: false });
      setDoomedId('');
      showToast({ type: 'success', text2: t('Deleted successfully') });
    } catch (error) {
      toastFailure(error, i18nKey('Delete failed'));
    }
  }

  const keep = isDeleting ? undefined : () => setDoomedId('');
  return (
    <AppBackground>
      <WexlyHeader
        title={
          <Text role="heading" style={textStyles.large}>
            {t('Draft Box')}
            {!list.error && <Text style={styles.count}>{` (${total}/${MOST_DRAFTS})`}</Text>}
          </Text>
        }
      />
      {drafts.length === 0 ? (
        <View style={styles.empty}>
          {list.isValidating && <Loading />}
          {!list.isValidating && list.error && <Unreachable onRetry={() => list.mutate()} />}
          {!list.isValidating && !list.error && <Text style={textStyles.secondary}>{t('No drafts')}</Text>}
        </View>
      ) : (
        <ScrollView role="list" contentContainerStyle={formStyles.page}>
          {drafts.map((draft) => (
            <DraftCard
              key={draft.draft_id}
              draft={draft}
              loadingId={loadingId}
              onLoad={() => load(draft.draft_id)}
              onDelete={() => setDoomedId(draft.draft_id)}
            />
          ))}
        </ScrollView>
      )}
      {isAsking && (
        <WexlyModal
          open={!!doomedId}
          title={i18nKey('Delete Draft')}
          content={t('Are you sure you want to delete this draft?')}
          okBtnText={t('Delete')}
          loading={isDeleting}
          onConfirm={() => doomedId && whileDeleting(remove)}
          onCancel={keep}
          onClose={keep}
        />
      )}
    </AppBackground>
  );
}

const styles = StyleSheet.create({
  count: { color: colors.textMuted },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
