import { LegendList } from '@legendapp/list/react-native';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Choices } from '#/create/pieces/ChoiceField';
import { formStyles } from '#/create/pieces/formStyles';
import { GuidedPage } from '#/create/pieces/GuidedPage';
import { SearchField } from '#/create/pieces/SearchField';
import { useCreateNavigation, usePageStore } from '#/create/useCreatePage';
import { useTranslation } from '#/i18n/useTranslation';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { Loading } from '#/ui/loading/Loading';
import { Unreachable } from '#/ui/loading/Unreachable';
import { WexlyLoading } from '#/ui/loading/WexlyLoading';
import { textStyles } from '#/ui/theme/textStyles';
import { useVoiceLibrary } from './useVoiceLibrary';
import { useVoiceRecord } from './useVoiceRecord';
import { SelectedVoiceItem, VoiceItem } from './voiceRows';

/** Chooses a character's voice and its speed. The form learns of it only with "Save". */
export function EditVoicePage() {
  const { t } = useTranslation();
  const navigation = useCreateNavigation();
  const store = usePageStore();
  const [form] = useState(store.getState);
  const [chosenId, setChosenId] = useState(form.voiceId);
  const [speed, setSpeed] = useState(form.voiceSpeed);
  const chosen = useVoiceRecord(chosenId);
  const library = useVoiceLibrary(form.gender === 'other' ? undefined : form.gender);

  function save() {
    if (form.voiceId) form.removeVoice(form.voiceId);
    if (chosenId) form.addVoice({ id: chosenId, weight: 100 });
    form.setVoiceSpeed(speed);
    if (navigation.isFocused()) navigation.goBack();
  }

  return (
    <GuidedPage title={t('Select Sound')}>
      <View style={styles.top}>
        <Text style={formStyles.title}>{t('In Use')}</Text>
        {chosen.voice ? (
          <SelectedVoiceItem
            voice={chosen.voice}
            speed={speed}
            onSpeedChange={setSpeed}
            onRemove={() => setChosenId('')}
          />
        ) : (
          <View style={[formStyles.dashedBox, styles.unchosen]}>
            {chosen.isLoading && <Loading size={24} />}
            <Text style={formStyles.hint}>
              {t(
                chosen.isLoading ? 'Loading voice...' : 'Choose a voice that brings your character to life.',
              )}
            </Text>
          </View>
        )}
        <Text style={[formStyles.title, styles.libraryTitle]}>{t('Sound Library')}</Text>
        <SearchField value={library.searchText} onChange={library.search} />
        <Choices
          label={t('Gender')}
          choices={[
            { value: undefined, label: t('Everybody') },
            { value: 'male', label: t('Male') },
            { value: 'female', label: t('Female') },
          ]}
          value={library.gender}
          onChange={library.filter}
        />
      </View>
      {library.voices.length > 0 ? (
        <View style={formStyles.fill}>
          <LegendList
            key={library.choice}
            data={library.voices}
            extraData={chosenId}
            keyExtractor={({ voice_id }) => voice_id}
            renderItem={({ item }) => (
              <VoiceItem
                item={item}
                isSelected={item.voice_id === chosenId}
                onToggle={(id) => setChosenId((last) => (id === last ? '' : id))}
              />
            )}
            recycleItems={false}
            onEndReached={library.loadMore}
            onEndReachedThreshold={0.5}
            onMomentumScrollEnd={library.loadMore}
            keyboardShouldPersistTaps="handled"
            ListFooterComponent={
              <View style={styles.listEnd}>{library.isLoading && <Loading size={24} />}</View>
            }
            style={formStyles.fill}
          />
          <WexlyLoading loading={library.isStartingAnew} isPassive />
        </View>
      ) : (
        <View style={styles.notice}>
          {library.isLoading ? (
            <Loading size={40} />
          ) : library.hasFailed ? (
            <Unreachable onRetry={library.retry} />
          ) : (
            <>
              <Text style={textStyles.secondary}>{t('No matching voices found.')}</Text>
              <Text style={textStyles.caption}>{t('Try a different keyword?')}</Text>
            </>
          )}
        </View>
      )}
      <View style={formStyles.footer}>
        <WexlyButton text={t('Save')} onPress={save} block />
      </View>
    </GuidedPage>
  );
}

const styles = StyleSheet.create({
  top: { gap: 10, paddingHorizontal: 16, paddingBottom: 6 },
  unchosen: { height: 98, paddingHorizontal: 16 },
  libraryTitle: { marginTop: 8 },
  listEnd: { height: 32, alignItems: 'center' },
  notice: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 6 },
});
