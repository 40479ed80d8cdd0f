import { useContext, useEffect, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { sendEvent } from '#/analytics/sendEvent';
import type { BackgroundMode } from '#/chat/settings/background/types';
import { useChatBackground } from '#/chat/settings/background/useChatBackground';
import { EMPTY_PAPER, useChatBackgroundStore } from '#/chat/settings/background/useChatBackgroundStore';
import { SettingPage } from '#/chat/settings/frame/SettingPage';
import { useSaveAndLeave } from '#/chat/settings/frame/useSaveAndLeave';
import { useTranslation } from '#/i18n/useTranslation';
import type { ChatStackParamList, StackScreenProps } from '#/navigation/routeTypes';
import { useAppWindow } from '#/platform/drawing/appWindow';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { WexlyCheckBox } from '#/ui/controls/WexlyCheckBox';
import { WexlyModal } from '#/ui/overlays/WexlyModal';
import { colors } from '#/ui/theme/colors';
import { ThemeContext } from '#/ui/theme/ThemeContext';
import { showToast } from '#/ui/toasts/showToast';
import { CustomPreview } from './CustomPreview';
import { pickBackground } from './pickBackground';
import { Tile } from './Tile';
import { useBackgroundUpload } from './useBackgroundUpload';

type Props = StackScreenProps<ChatStackParamList, 'BackgroundSetting'>;

const COLUMNS = 3;
const GAP = 8;

/** What one chat stands on, or all of them. */
export function BackgroundSettingPage({ route, navigation }: Props) {
  const { t } = useTranslation();
  const { characterId } = route.params;
  const { imageBackground } = useContext(ThemeContext);
  const width = Math.floor((useAppWindow().width - GAP * (COLUMNS + 1)) / COLUMNS);
  const { mode, momentPaper, customPaper, defaultImageUrl, solidColor, setBackgroundPaper } =
    useChatBackground({
      characterId,
    });
  useEffect(() => void useChatBackgroundStore.getState().fetchBackgroundPaper(characterId), [characterId]);

  const { file, upload, retry } = useBackgroundUpload();
  const [chosen, setChosen] = useState<BackgroundMode>();
  // What "My Moments" makes the background, or deletes, takes the place of what was chosen here.
  const [momentBefore, setMomentBefore] = useState<string | null>();
  if (momentBefore !== undefined && momentBefore !== momentPaper.url) {
    setMomentBefore(undefined);
    setChosen(undefined);
  }
  const [isAll, setIsAll] = useState(false);
  const [isAsking, setIsAsking] = useState(false);
  const { isSaving, saveAndLeave } = useSaveAndLeave({
    onFailed: () => showToast({ type: 'error', text2: t('Save background failed') }),
  });

  const selection = chosen ?? (mode === 'moment' && !momentPaper.url ? 'default' : mode);
  const custom = file?.resultUrl ? { materialId: null, url: file.resultUrl } : customPaper;
  const paper = { solid: EMPTY_PAPER, default: EMPTY_PAPER, moment: momentPaper, custom }[selection];
  const lacksPicture =
    (selection === 'moment' && !paper.url) ||
    (selection === 'custom' && (!paper.url || file?.status === 'uploading'));
  const hasChange = selection !== mode || (selection === 'custom' && custom.url !== customPaper.url) || isAll;

  async function handleUpload() {
    setChosen(selection);
    const localUri = await pickBackground();
    if (!localUri) return;
    setChosen('custom');
    await upload(localUri);
  }

  function openMoments() {
    setMomentBefore(momentPaper.url);
    navigation.navigate('Moments', { characterId });
  }

  function handleConfirm() {
    setIsAsking(false);
    if (lacksPicture) {
      const text2 = t(selection === 'custom' ? 'Please upload an image first' : 'No moment image available');
      return showToast({ type: 'error', text2 });
    }
    void saveAndLeave(() => {
      if (selection === 'custom') sendEvent('chat_set_background_click', { scene: 'custom_background' });
      return setBackgroundPaper(selection, paper.materialId, paper.url, { isAll });
    });
  }

  const tile = (of: BackgroundMode) => ({ isSelected: selection === of, onPress: () => setChosen(of) });
  return (
    <SettingPage
      title={t('Background')}
      onBack={() => (hasChange ? setIsAsking(true) : navigation.goBack())}
      action={{ text: t('My Moments'), onPress: openMoments }}
      isSaving={isSaving}
    >
      <ScrollView>
        <Text style={styles.hint}>{t('Find your generated images in My Moments.')}</Text>
        <View style={styles.grid}>
          <View style={{ width }}>
            <Tile label={t('Theme Color')} color={solidColor} {...tile('solid')}>
              <Text style={styles.name}>{t('Theme Color')}</Text>
            </Tile>
          </View>
          <View style={{ width }}>
            <Tile label={t('Default')} picture={defaultImageUrl || imageBackground} {...tile('default')} />
          </View>
          <View style={{ width }}>
            {!!momentPaper.url && (
              <Tile label={t('My Moments')} picture={momentPaper.url} {...tile('moment')}>
                <Text style={styles.tag}>{t('My Moments')}</Text>
              </Tile>
            )}
          </View>
          <View style={{ width }}>
            <CustomPreview
              url={custom.url}
              file={file}
              isSelected={selection === 'custom'}
              onPress={() => (custom.url ? setChosen('custom') : handleUpload())}
              onExchange={handleUpload}
              onRetry={retry}
            />
          </View>
        </View>
      </ScrollView>
      <View style={styles.footer}>
        <Pressable
          role="checkbox"
          aria-checked={isAll}
          onPress={() => setIsAll(!isAll)}
          style={styles.forAll}
        >
          <WexlyCheckBox checked={isAll} label={t('Apply to all characters')} />
        </Pressable>
        <WexlyButton
          text={t('Confirm')}
          disabled={lacksPicture || isSaving}
          disabledStyleMode="opacity"
          disabledTextStyle={styles.confirm}
          onPress={handleConfirm}
        />
      </View>
      <WexlyModal
        open={isAsking}
        mode="portal"
        portalName="BackgroundUnsavedModal"
        content={t('You have unsaved changes. Do you want to save them before leaving?')}
        cancelBtnText={t('Discard')}
        okBtnText={t('Save')}
        onCancel={() => {
          setIsAsking(false);
          navigation.goBack();
        }}
        onConfirm={handleConfirm}
        onClose={() => setIsAsking(false)}
      />
    </SettingPage>
  );
}

const styles = StyleSheet.create({
  hint: { marginHorizontal: 12, fontSize: 12, color: colors.textSoft },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP, padding: GAP, paddingTop: 12 },
  name: { fontSize: 13, textAlign: 'center', color: colors.text },
  tag: {
    position: 'absolute',
    top: 0,
    right: 0,
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderBottomLeftRadius: 10,
    fontSize: 10,
    color: colors.text,
    backgroundColor: colors.scrim,
  },
  footer: { paddingHorizontal: 16, paddingBottom: 16 },
  forAll: { paddingVertical: 14 },
  confirm: { color: colors.text },
});
