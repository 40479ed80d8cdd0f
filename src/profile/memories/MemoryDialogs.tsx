import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { MemoryChoices } from '#/character/memory/MemoryDialog';
import { deletePlot, updatePlot } from '#/character/memory/plotApi';
import type { PlotListEntry } from '#/character/memory/types';
import { ReviewStage } from '#/create/ReviewStage';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { showAlert } from '#/platform/showAlert';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { DeleteConfirmModal } from '#/ui/overlays/DeleteConfirmModal';
import { Overlay } from '#/ui/overlays/Overlay';
import { WexlyDrawer } from '#/ui/overlays/WexlyDrawer';
import { colors } from '#/ui/theme/colors';
import { WarmGradient } from '#/ui/theme/WarmGradient';
import { toastFailure } from '#/ui/toasts/toastFailure';
import { ShareConfirmModal } from './ShareConfirmModal';

/** Which memory the user works on, as it was when they began, and in which dialog. */
export function useMemoryActions() {
  const { t } = useTranslation();
  const [target, setTarget] = useState<PlotListEntry>();
  const [step, setStep] = useState<'menu' | 'edit' | 'delete'>();

  return {
    target,
    step,
    setStep,
    openMenu: (entry: PlotListEntry) => {
      setTarget(entry);
      setStep('menu');
    },
    edit: (entry: PlotListEntry) => {
      const isPending = entry.plot.review_stage === ReviewStage.UnReviewed;
      setTarget(entry);
      setStep(isPending ? undefined : 'edit');
      if (isPending) showAlert(t('Tips'), t('It is not allowed to edit the plot of the pending state'));
    },
  };
}

interface Props {
  actions: ReturnType<typeof useMemoryActions>;
  reload: () => Promise<unknown>;
}

/** A memory's menu and the two dialogs that it leads to. After a failure a dialog stays. */
export function MemoryDialogs({ actions: { target, step, setStep, edit }, reload }: Props) {
  const { t } = useTranslation();
  const [isBusy, start] = useOneAtATime();
  if (!target) return null;
  const { plot, character } = target;
  const close = () => setStep(undefined);

  const change = (send: () => Promise<unknown>) =>
    start(() =>
      send()
        .then(reload)
        .then(close, (error) => toastFailure(error, i18nKey('Please try again later'))),
    );

  function save({ title, is_public, nsfw }: MemoryChoices) {
    if (character) change(() => updatePlot(plot.plot_id, title, is_public, nsfw));
  }

  const row = { type: 'secondary', style: styles.row, textStyle: styles.label } as const;
  return (
    <>
      <Overlay>
        <WexlyDrawer
          open={step === 'menu'}
          onClose={close}
          height={320}
          fullScreen={false}
          scrollEnabled={false}
          header={<View />}
          backgroundView={<WarmGradient />}
          contentStyle={styles.sheet}
        >
          <View style={styles.group}>
            <WexlyButton {...row} text={t('Edit')} onPress={() => edit(target)} />
            <View style={styles.divider} />
            <WexlyButton {...row} text={t('Delete')} onPress={() => setStep('delete')} />
          </View>
          <View style={styles.group}>
            <WexlyButton {...row} text={t('Cancel')} onPress={close} />
          </View>
        </WexlyDrawer>
      </Overlay>
      <ShareConfirmModal
        entry={target}
        open={step === 'edit'}
        loading={isBusy}
        onClose={close}
        onConfirm={save}
      />
      <DeleteConfirmModal
        open={step === 'delete'}
        loading={isBusy}
        onClose={close}
        onConfirm={() => change(() => deletePlot(String(plot.plot_id)))}
      />
    </>
  );
}

const styles = StyleSheet.create({
  sheet: { gap: 16, padding: 20, justifyContent: 'center' },
  group: { borderRadius: 12, overflow: 'hidden' },
  row: { height: 56, borderRadius: 0 },
  label: { fontSize: 16, color: colors.text },
  divider: { height: 1, backgroundColor: colors.divider },
});
