import Eye from 'lucide-react-native/icons/eye';
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import { useStore } from 'zustand';
import { startFirstInteractive } from '#/analytics/firstInteractive';
import { formStyles } from '#/create/pieces/formStyles';
import { PlotFileField, usePlotExposure } from '#/create/pieces/PlotFileField';
import { readCharacter, useStored } from '#/create/readStored';
import { isUploading } from '#/create/settleForm';
import type { CreateStore } from '#/create/stores/useCreateStore';
import { useCreateNavigation, useCreateParams, usePageStore } from '#/create/useCreatePage';
import { useTranslation } from '#/i18n/useTranslation';
import { isMulti } from '#/net/characterKinds';
import { KeyboardAwareScrollView } from '#/platform/keyboard/KeyboardAwareScrollView';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { Icon } from '#/ui/icons/Icon';
import { Awaited } from '#/ui/loading/Awaited';
import { FormBody } from '#/ui/loading/FormBody';
import { AppBackground } from '#/ui/theme/AppBackground';
import { textStyles } from '#/ui/theme/textStyles';
import { AudienceFields } from './AudienceFields';
import { CharacterTags } from './CharacterTags';
import { CreateStory } from './CreateStory';
import { FormPicture } from './FormPicture';
import { isHtml } from './formRules';
import { IdentityFields } from './IdentityFields';
import { LongTextFields } from './LongTextFields';
import { MoreSettings } from './MoreSettings';
import { SaveBar } from './SaveBar';
import { SoundField } from './SoundField';

/** The form in which a character is made or changed. Each row reads its own fields of the store. */
export function ProfileDetailPage() {
  const { t } = useTranslation();
  const store = usePageStore();
  const unread = useStored(store, () => readCharacter(store));
  const plotExposure = usePlotExposure();
  const inHtml = useStore(store, isHtml);
  const hasCast = useStore(store, (form) => isMulti(form.character_type));
  // Files may go up for minutes: until they are there, what is typed goes out with the save.
  const isBeingSent = useStore(store, (form) => form.isSaving && !isUploading(form));
  const [isAdvanced, setIsAdvanced] = useState(false);
  useEffect(() => startFirstInteractive('create'), []);

  return (
    <AppBackground>
      <WexlyHeader title={t('Create')} rightButton={inHtml ? <PreviewButton store={store} /> : undefined} />
      {unread ? (
        <Awaited {...unread} />
      ) : (
        <FormBody isClosed={isBeingSent}>
          <KeyboardAwareScrollView
            bottomOffset={90}
            onScroll={plotExposure.onMoved}
            scrollEventThrottle={16}
            contentContainerStyle={formStyles.page}
          >
            <FormPicture />
            <IdentityFields />
            <LongTextFields>{hasCast && <PlotFileField store={store} {...plotExposure} />}</LongTextFields>
            <AudienceFields />
            {!hasCast && <SoundField />}
            <CharacterTags />
            {hasCast && <CreateStory />}
            <MoreSettings isOpen={isAdvanced} onToggle={() => setIsAdvanced(!isAdvanced)} />
          </KeyboardAwareScrollView>
          <SaveBar isAdvanced={isAdvanced} />
        </FormBody>
      )}
    </AppBackground>
  );
}

function PreviewButton({ store }: { store: CreateStore }) {
  const { t } = useTranslation();
  const navigation = useCreateNavigation();
  const { isEdit = '', from } = useCreateParams();
  function open() {
    const { name, tagline, greeting, image, face, optimizationCode, primaryColor } = store.getState();
    navigation.navigate('Preview', {
      name,
      tagline,
      greeting,
      image,
      face,
      optimizationCode,
      primaryColor,
      isEdit,
      from,
    });
  }
  return (
    <Pressable role="button" onPress={open} hitSlop={10} style={styles.preview}>
      <Icon icon={Eye} size={16} />
      <Text style={textStyles.small}>{t('Preview')}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({ preview: { flexDirection: 'row', alignItems: 'center', gap: 4 } });
