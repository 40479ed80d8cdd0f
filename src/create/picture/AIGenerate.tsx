import ImagePlus from 'lucide-react-native/icons/image-plus';
import { useRef } from 'react';
import { Pressable, StyleSheet, Text, TextInput, View } from 'react-native';
import { CreateFormItem } from '#/create/pieces/CreateFormItem';
import { formStyles } from '#/create/pieces/formStyles';
import { useCreateParams, usePageStore } from '#/create/useCreatePage';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { useFields } from '#/lib/useFields';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { logFailure } from '#/net/logFailure';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { textStyles } from '#/ui/theme/textStyles';
import { toastFailure } from '#/ui/toasts/toastFailure';
import { CreationRules } from './CreationRules';
import { PickedThumbnail } from './PicturePreview';
import { noPickedPicture, pickPortrait, uploadPickedPicture } from './pickedPicture';
import { StyleTiles } from './StyleTiles';
import { GENERATION_GEMS } from './useCreateAvatar';

/** The landing's tab for pictures after a description. */
export function AIGenerate() {
  const { t } = useTranslation();
  const { from } = useCreateParams();
  const store = usePageStore();
  const { prompt, setPrompt, localImage } = useFields(store, 'prompt', 'setPrompt', 'localImage');
  const panel = useRef<View>(null);
  const [, whilePicking] = useOneAtATime();

  async function pickReference() {
    try {
      await pickPortrait(store, 'create ai generate reference image crop failed, fallback to original');
      await uploadPickedPicture(store, from);
    } catch (error) {
      logFailure('Failed to add the reference picture:', error);
      toastFailure(error, i18nKey('Unknown error'));
    }
  }

  return (
    <View ref={panel} collapsable={false}>
      <CreateFormItem title={t('Image Description')} required titleExtra={<CreationRules anchor={panel} />}>
        <View style={[formStyles.dashedBox, styles.box]}>
          <TextInput
            aria-label={t('Image Description')}
            multiline
            value={prompt}
            onChangeText={setPrompt}
            placeholder={t('Enter a text prompt or drop reference images.')}
            placeholderTextColor={colors.textDisabled}
            style={styles.input}
          />
          {localImage ? (
            <PickedThumbnail
              uri={localImage}
              onRemove={() => store.setState(noPickedPicture)}
              style={styles.reference}
              removeStyle={styles.remove}
            />
          ) : (
            <Pressable
              role="button"
              aria-label={t('Reference image')}
              onPress={() => whilePicking(pickReference)}
              style={[styles.reference, styles.add]}
            >
              <Icon icon={ImagePlus} size={22} color={colors.textSecondary} />
            </Pressable>
          )}
        </View>
      </CreateFormItem>
      <CreateFormItem title={t('Image Style')}>
        <StyleTiles />
      </CreateFormItem>
      <CreateFormItem title={t('Generate Quantity')}>
        <View style={styles.quantity}>
          <Text style={textStyles.body}>4pc</Text>
          <Text style={textStyles.secondary}>{`${t('Consumption')}: ${GENERATION_GEMS} ${t('Gems')}`}</Text>
        </View>
      </CreateFormItem>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'flex-start', padding: 10 },
  input: { ...textStyles.small, alignSelf: 'stretch', height: 120, padding: 0, textAlignVertical: 'top' },
  reference: { width: 48, height: 48, borderRadius: 8, backgroundColor: colors.surfaceHigh },
  add: { alignItems: 'center', justifyContent: 'center' },
  remove: { position: 'absolute', top: -12, right: -14 },
  quantity: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    padding: 12,
    borderRadius: 8,
    backgroundColor: colors.surface,
  },
});
