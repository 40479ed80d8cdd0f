import { CreateFormItem } from '#/create/pieces/CreateFormItem';
import { LinkBox } from '#/create/pieces/LinkBox';
import { useVoiceRecord } from '#/create/sound/useVoiceRecord';
import { VoicePlayButton } from '#/create/sound/VoicePlayButton';
import { useCreatePage, usePageStore } from '#/create/useCreatePage';
import { useTranslation } from '#/i18n/useTranslation';
import { useFields } from '#/lib/useFields';

export function SoundField() {
  const { t } = useTranslation();
  const { jumpTo } = useCreatePage();
  const { voiceId, voiceSpeed } = useFields(usePageStore(), 'voiceId', 'voiceSpeed');
  const { voice } = useVoiceRecord(voiceId);
  return (
    <CreateFormItem title={t('Sound')}>
      <LinkBox
        label={t('Sound')}
        placeholder={t('Select Sound')}
        before={voice && <VoicePlayButton voice={voice} speed={voiceSpeed} />}
        onPress={() => jumpTo('EditVoice')}
      >
        {voice?.name}
      </LinkBox>
    </CreateFormItem>
  );
}
