import { Fragment, useEffect } from 'react';
import { ScrollView, Text, View } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';
import { fetchConfigSettings } from '#/chat/settings/fetchConfigSettings';
import { formatMemoryLimitDisplay } from '#/chat/settings/formatMemoryLimitDisplay';
import { SettingPage } from '#/chat/settings/frame/SettingPage';
import { useChatKind } from '#/chat/settings/frame/useChatKind';
import { useOwnSettings } from '#/chat/settings/frame/useOwnSettings';
import { useTranslation } from '#/i18n/useTranslation';
import { useAskedAnew } from '#/lib/useAskedAnew';
import { useWhenIdle } from '#/lib/useWhenIdle';
import type { ChatStackParamList, StackScreenProps } from '#/navigation/routeTypes';
import { Awaited } from '#/ui/loading/Awaited';
import { WexlySkeleton } from '#/ui/loading/WexlySkeleton';
import { hexToRgb } from '#/ui/theme/colorMath';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { useScreenFocus } from '#/ui/useScreenFocus';
import { ApplyToAllRow } from './ApplyToAllRow';
import { CostHint } from './CostHint';
import { MemorySlider } from './MemorySlider';
import { ModelCard, ModelCardSkeleton } from './ModelCard';
import { groupHeading } from './modelTitles';
import { getModelPricing, getRangeLine, K, usableBy } from './pricing';
import { reportModelStep } from './reportModelStep';
import { DetailsLink, SectionHeading } from './SectionHeading';
import { useMemoryNeeds } from './useMemoryNeeds';
import { useModelChoice } from './useModelChoice';

/** Which model answers in a chat, how much it keeps in mind, and what that costs. */
export function ModelPage({ route, navigation }: StackScreenProps<ChatStackParamList, 'ChooseModel'>) {
  const { t } = useTranslation();
  const { characterId, has_free_model } = route.params;
  const hasFreeModel = has_free_model === 'true';
  const { isStory, isSingle, color } = useChatKind(characterId);
  const isReady = useWhenIdle(true);
  const isRefreshing = useRefresh(characterId, isStory);
  const settings = useOwnSettings(characterId, isStory);
  const { isLoaded } = settings;
  const { models, model, limitK, isForAll, storedTokens, choose, isSaving, save } =
    useModelChoice(characterId);
  const { used, usedTokens, leastK, isCounting } = useMemoryNeeds(
    characterId,
    isLoaded ? limitK : 0,
    isReady,
  );
  const tokensInUse = isLoaded && model ? usableBy(model, Math.min(usedTokens, storedTokens)) : 0;
  const panel = [styles.panel, !!color && { backgroundColor: color }];

  return (
    <SettingPage
      title={t('Memory & Model')}
      color={lighter(color)}
      action={{
        text: t('Save'),
        onPress: () => save(usedTokens),
        disabled: isRefreshing || isSaving || !isLoaded,
      }}
    >
      {settings.hasFailed ? (
        <Awaited {...settings} />
      ) : (
        isReady && (
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.page}>
            <View style={styles.usage}>
              {isLoaded && !isCounting ? (
                <Text style={styles.usageValue}>{formatMemoryLimitDisplay(Math.ceil(tokensInUse / K))}</Text>
              ) : (
                <WexlySkeleton style={styles.awaitedUsage} />
              )}
              <Text style={styles.usageName}>{t('Your Current Memory Usage')}</Text>
              {isStory && (
                <Text style={styles.note}>
                  {t(
                    '* Multi-character background will be included into memory usage due to more token used',
                  )}
                </Text>
              )}
            </View>

            <SectionHeading title={t('Max Memory Limit')}>
              <DetailsLink
                onPress={() => navigation.navigate(isStory ? 'MemoryExplainStory' : 'MemoryExplain')}
              />
            </SectionHeading>
            <View style={[panel, styles.sliderPanel]}>
              {isLoaded ? (
                <Animated.View entering={FadeIn.duration(140)}>
                  <MemorySlider limitK={limitK} leastK={leastK} onChange={(limitK) => choose({ limitK })} />
                </Animated.View>
              ) : (
                <>
                  <WexlySkeleton style={styles.line} />
                  <WexlySkeleton style={styles.line} />
                </>
              )}
            </View>
            {isSingle && (
              <View style={[panel, styles.switchPanel]}>
                {isLoaded ? (
                  <ApplyToAllRow value={isForAll} onChange={(isForAll) => choose({ isForAll })} />
                ) : (
                  <WexlySkeleton style={[styles.line, styles.awaitedSwitch]} />
                )}
              </View>
            )}

            <SectionHeading title={t('Choose Model')}>
              <CostHint>
                <DetailsLink
                  onPress={() => navigation.navigate(isStory ? 'GemCostExplainedStory' : 'GemCostExplained')}
                />
              </CostHint>
            </SectionHeading>
            {isLoaded
              ? models.map((entry, index) => {
                  const heading = groupHeading(models, index);
                  return (
                    <Fragment key={entry.text_model_id}>
                      {heading && <Text style={styles.group}>{t(heading)}</Text>}
                      <ModelCard
                        model={entry}
                        isSelectedModel={entry === model}
                        price={getModelPricing(entry, limitK, used, hasFreeModel)}
                        range={getRangeLine(entry, storedTokens, usedTokens, hasFreeModel)}
                        imgPrimaryColor={color}
                        onSelect={() => choose({ modelId: entry.text_model_id })}
                      />
                    </Fragment>
                  );
                })
              : ['skeleton-1', 'skeleton-2', 'skeleton-3'].map((id) => <ModelCardSkeleton key={id} />)}
          </ScrollView>
        )
      )}
    </SettingPage>
  );
}

/** Each time the page comes to the front it is counted, and asks for the settings anew. True while it asks. */
function useRefresh(id: string, isStory: boolean): boolean {
  const isInFront = useScreenFocus();
  useEffect(() => {
    if (isInFront) reportModelStep('chat_model_page_exposure', id);
  }, [isInFront, id]);
  return useAskedAnew(isInFront && id, () => fetchConfigSettings(id, isStory)).isValidating;
}

/** The cards have the chat's colour, and stand out from this. */
function lighter(color: string): string {
  if (!color.startsWith('#')) return color;
  return `rgb(${hexToRgb(color).map((channel) => Math.min(255, channel + 20))})`;
}

const styles = ScaledSheet.create({
  page: { gap: 12, padding: 12, paddingBottom: 100 },
  usage: { alignItems: 'center', gap: 2, paddingVertical: 8 },
  usageValue: { fontSize: 36, lineHeight: 42, fontWeight: '700', color: colors.text },
  awaitedUsage: { width: 72, height: 32, marginVertical: 5, borderRadius: 10 },
  usageName: textStyles.secondary,
  note: { marginTop: 6, fontSize: 12, textAlign: 'center', color: colors.textSoft },
  panel: { paddingHorizontal: 4, borderRadius: 12, backgroundColor: colors.surface },
  sliderPanel: {
    minHeight: 88,
    justifyContent: 'center',
    gap: 16,
    paddingHorizontal: 16,
    paddingVertical: 14,
  },
  switchPanel: { minHeight: 50, justifyContent: 'center' },
  line: { height: 14, borderRadius: 7 },
  awaitedSwitch: { width: '50%', marginHorizontal: 10 },
  group: { ...textStyles.secondary, marginTop: 4, fontWeight: '600' },
});
