import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { SettingPage } from '#/chat/settings/frame/SettingPage';
import { useTranslation } from '#/i18n/useTranslation';
import { GemCostGuide } from './GemCostGuide';
import { MemoryGuide } from './MemoryGuide';

export function MemoryExplained({ isStory = false }) {
  const { t } = useTranslation();
  return (
    <SettingPage title={t('Memory Explained')}>
      <MemoryGuide subject={isStory ? 'story' : 'character'} />
    </SettingPage>
  );
}

export const MemoryExplainedStory = () => <MemoryExplained isStory />;

export function GemCostExplained({ isStory = false }) {
  const { t } = useTranslation();
  const models = useConfigPersistStore((config) => (isStory ? config.storyModelList : config.modelList));
  return (
    <SettingPage title={t('Gem Cost Explained')}>
      <GemCostGuide subject={isStory ? 'story' : 'character'} models={models} />
    </SettingPage>
  );
}

export const GemCostExplainedStory = () => <GemCostExplained isStory />;
