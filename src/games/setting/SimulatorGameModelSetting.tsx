/*
 * Lets the player set the memory limit and the model for one game. The values and the choice
 * belong to the parent's hook and arrive as one setting object; the slider and the cards only call
 * its choose, and saving happens outside. State kept here is limited to which explainer is open
 * and which failure was last shown. Since the choice lives above, opening an explainer and coming
 * back doesn't lose it.
 */
import { Fragment, useEffect, useRef, useState } from 'react';
import { Text, View } from 'react-native';
import { GemCostGuide } from '#/chat/settings/guides/GemCostGuide';
import { MemoryGuide } from '#/chat/settings/guides/MemoryGuide';
import { MemoryThumb } from '#/chat/settings/model/MemorySlider';
import { ModelCard, ModelCardSkeleton } from '#/chat/settings/model/ModelCard';
import { levelNames } from '#/chat/settings/model/modelTitles';
import { DetailsLink, SectionHeading } from '#/chat/settings/model/SectionHeading';
import { WexlySliderNew } from '#/chat/settings/model/WexlySliderNew';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { WexlyCell } from '#/ui/controls/WexlyCell';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { showToast } from '#/ui/toasts/showToast';
import { failureText } from '#/ui/toasts/toastFailure';
import { gemLine } from './gemRange';
import { type GameModelSetting, LEAST_MEMORY_K, MOST_MEMORY_K } from './useSimulatorGameModelSetting';

/**
 * Must rise from left to right, because each neighbouring pair becomes one segment of the slider.
 */
const stops = [LEAST_MEMORY_K, 16, 32, 64, 200, MOST_MEMORY_K];
/**
 * After slice(1), index i points at the stop before valueEnd, so the second segment runs from 16
 * to 32. Six stops make five segments of 0.2, the whole width. The step from 64 to 200 gets as
 * much room as that from 16 to 32. Another number of stops needs another ratio.
 */
const segments = stops.slice(1).map((valueEnd, i) => ({ valueStart: stops[i]!, valueEnd, visualRatio: 0.2 }));

interface Props {
  setting: GameModelSetting;
  /** An explainer has taken the tab's place, and is to be read from its top. */
  onExplain: () => void;
}

/** The Setting tab of a game's profile. Its two explainers open in its own place. */
export function SimulatorGameModelSetting({ setting, onExplain }: Props) {
  const { t } = useTranslation();
  const [explainer, setExplainer] = useState<'memory' | 'cost'>();
  // Called above the early return: hooks must run in the same order on each render, and a failure
  // is thus also told while an explainer is open.
  useFailureToast(setting.error);

  // The explainer replaces a page that may be scrolled far down, so the parent is told at once and
  // moves the scroll view to the top of the tab.
  function explain(subject: 'memory' | 'cost') {
    setExplainer(subject);
    onExplain();
  }

  if (explainer) {
    return (
      <View>
        <WexlyHeader
          title={t(explainer === 'memory' ? 'Memory Explained' : 'Gem Cost Explained')}
          onLeftPress={() => setExplainer(undefined)}
        />
        {explainer === 'memory' ? (
          <MemoryGuide subject="game" />
        ) : (
          <GemCostGuide subject="game" models={setting.models} />
        )}
      </View>
    );
  }
  return (
    <View style={styles.page}>
      <SectionHeading title={t('Memory Setting')}>
        <DetailsLink onPress={() => explain('memory')} />
      </SectionHeading>
      <WexlyCell.Group style={styles.panel}>
        <View style={styles.row}>
          <Text style={styles.caption}>{t('Your Current Memory Usage')}:</Text>
          <Text style={styles.usage}>{setting.currentMemoryUsage}K</Text>
        </View>
        <View style={styles.row}>
          <Text style={styles.caption}>{t('Max Memory Limit')}:</Text>
          <WexlySliderNew
            aria-label={t('Max Memory Limit')}
            min={LEAST_MEMORY_K}
            max={MOST_MEMORY_K}
            segments={segments}
            value={setting.memoryValue}
            onValueChange={(memoryValue) => setting.choose({ memoryValue })}
            showTip
            thumb={<MemoryThumb />}
          />
        </View>
      </WexlyCell.Group>
      <SectionHeading title={t('Model Selection')}>
        <DetailsLink onPress={() => explain('cost')} />
      </SectionHeading>
      {setting.isLoading ? (
        ['skeleton-1', 'skeleton-2', 'skeleton-3'].map((id) => <ModelCardSkeleton key={id} />)
      ) : (
        <Models {...setting} />
      )}
    </View>
  );
}

/** In the service's order. Each run of one level has its heading. */
function Models({ models, modelId, actualMemoryLength, memoryValue, choose }: GameModelSetting) {
  const { t } = useTranslation();
  // Before the first model there is none, which counts as level 0, as does a missing level.
  const levelAt = (index: number) => Number(models[index]?.view_level ?? 0);
  return models.map((model, index) => {
    // Levels 0, 1, 1, 2 can have a heading at the second and fourth model. A list that begins with
    // level 0 starts without one, and a level that has no name in the map gets none either.
    const heading = levelAt(index) !== levelAt(index - 1) && levelNames.get(levelAt(index));
    return (
      <Fragment key={model.text_model_id}>
        {heading && <Text style={styles.caption}>{t(heading)}</Text>}
        <ModelCard
          model={model}
          isSelectedModel={model.text_model_id === modelId}
          range={gemLine({ model, actualMemoryLength, memoryValue })}
          imgPrimaryColor={colors.shadeMedium}
          onSelect={() => choose({ modelId: model.text_model_id })}
        />
      </Fragment>
    );
  });
}

/** The cache tries again by itself: the same failure is told once. */
function useFailureToast(error: unknown): void {
  // Outlives renders without causing any. It isn't cleared when the error goes away, so the same
  // text stays silent until the tab is mounted anew.
  const lastShown = useRef('');
  // The effect depends on the text, not on the error: a retry that fails with a new error object
  // but the same words doesn't run it again.
  const message = error ? failureText(error, i18nKey("We can't reach Wexly right now.")) : '';
  useEffect(() => {
    if (!message || message === lastShown.current) return;
    lastShown.current = message;
    showToast({ type: 'error', text2: message });
  }, [message]);
}

const styles = ScaledSheet.create({
  page: { gap: 12 },
  panel: { backgroundColor: colors.shadeMedium },
  row: { gap: 8, padding: 14 },
  caption: textStyles.secondary,
  usage: { fontSize: 28, fontWeight: '700', textAlign: 'center', color: colors.text },
});
