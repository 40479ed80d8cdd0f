import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import useSWR, { useSWRConfig } from 'swr';
import { getUserChattedList } from '#/chatdata/chatApi';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { getCharacterAuth } from '#/net/catalogueApi';
import { showAlert } from '#/platform/showAlert';
import { keyValueStore } from '#/platform/storage/keyValueStore';
import { useUserStore } from '#/stores/useUserStore';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { Awaited } from '#/ui/loading/Awaited';
import { WexlyModal } from '#/ui/overlays/WexlyModal';
import { AppBackground } from '#/ui/theme/AppBackground';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { showToast } from '#/ui/toasts/showToast';
import { useBackHandler } from '#/ui/useBackHandler';
import { CharacterCarousel } from './CharacterCarousel';
import { requestWidgetPin } from './requestWidgetPin';
import { useWidget, WIDGET_CHARACTER_KEY } from './useWidget';
import { toWidgetCards } from './widgetCards';

const notes = [
  i18nKey('On some devices, you may need to add the widget manually from your home screen.'),
  i18nKey("If you've already added the widget, another instance may be added to your home screen."),
  i18nKey('The widget may take a moment to update. Please wait a moment or reopen the app.'),
];

const onceLoaded = { revalidateOnFocus: false };

/** Where the user chooses the character on the home-screen widget. */
export function WidgetPage() {
  const { t, language } = useTranslation();
  const navigation = useNavigation();
  const userId = useUserStore((state) => state.userId);
  const { updateWidgetByCharacter } = useWidget(userId);
  const { mutate } = useSWRConfig();

  const [appliedId, setAppliedId] = useState(() => keyValueStore.getString(WIDGET_CHARACTER_KEY) ?? '');
  const [chosenId, setChosenId] = useState<string>();
  const [applying, start] = useOneAtATime();
  const [pinOffered, setPinOffered] = useState(false);

  const appliedKey = (id: string) => (userId && id ? ['widget_character', id, userId, language] : null);
  const applied = useSWR(
    appliedKey(appliedId),
    () => getCharacterAuth(appliedId, true, language),
    onceLoaded,
  );
  const chatted = useSWR(
    userId ? ['widget_character_list', userId, language] : null,
    () => getUserChattedList({ page: 0, size: 20, language_code: language }),
    onceLoaded,
  );

  const appliedSettled = !appliedKey(appliedId) || applied.data || applied.error;
  const cards = appliedSettled ? toWidgetCards(appliedId, applied.data?.character, chatted.data) : [];
  const selected = cards.find((card) => card.id === chosenId) ?? cards[0];
  const unsaved = !!selected && selected.id !== appliedId;

  usePreventRemove(unsaved, ({ data }) => {
    showAlert('', t('You have unsaved changes. Save before leaving?'), [
      { text: t('Keep Editing'), style: 'cancel' },
      { text: t('Discard'), style: 'destructive', onPress: () => navigation.dispatch(data.action) },
    ]);
  });

  // A browser's Back has changed the address before the question is asked; this leads it back first.
  useBackHandler(unsaved, navigation.goBack);

  async function apply(id: string) {
    try {
      const record = await updateWidgetByCharacter(id);
      if (record) await mutate(appliedKey(id), record, { revalidate: false });
      setChosenId(id);
      setAppliedId(id);
      setPinOffered(true);
    } catch (error) {
      console.error('应用 Widget 失败', error);
      showToast({
        type: 'error',
        text1: t('Failed to update widget'),
        text2: t('Please try again later.'),
      });
    }
  }

  function pin() {
    requestWidgetPin();
    setPinOffered(false);
    showToast({
      type: 'success',
      text1: t('Your widget is being set up.'),
      text2: t('If it’s not on your home screen, you can add it manually.'),
    });
  }

  return (
    <AppBackground>
      <WexlyHeader title={t('Add Widget')} />
      <ScrollView contentContainerStyle={styles.page}>
        <Text style={styles.lead}>{t('Choose from your recent characters.')}</Text>
        {cards.length > 0 ? (
          <CharacterCarousel cards={cards} selectedId={selected?.id} onSelect={setChosenId} />
        ) : !appliedSettled || !chatted.data ? (
          <Awaited hasFailed={!!chatted.error && !chatted.isValidating} retry={chatted.mutate} />
        ) : (
          <Text style={styles.empty}>{t('No characters yet, start a chat first.')}</Text>
        )}
        <WexlyButton
          text={t('Apply')}
          primaryColor={colors.accent}
          disabled={!selected || applying}
          onPress={() => selected && start(() => apply(selected.id))}
          style={styles.apply}
        />
        <View style={styles.notes}>
          <Text style={styles.notesTitle}>{t('🔔 Please note')}</Text>
          {notes.map((note) => (
            <View key={note} style={styles.note}>
              <Text style={styles.noteText}>•</Text>
              <Text style={[styles.noteText, styles.noteBody]}>{t(note)}</Text>
            </View>
          ))}
        </View>
      </ScrollView>
      <WexlyModal
        open={pinOffered}
        title={i18nKey('Your widget is updated.')}
        content={t('Add it to your home screen?')}
        okBtnText={t('Add')}
        cancelBtnText={t('Not Now')}
        onConfirm={pin}
        onCancel={() => setPinOffered(false)}
        onClose={() => setPinOffered(false)}
      />
    </AppBackground>
  );
}

const styles = ScaledSheet.create({
  page: { paddingTop: 16, paddingBottom: 32 },
  lead: { ...textStyles.large, marginBottom: 20, paddingHorizontal: 20, textAlign: 'center' },
  empty: {
    paddingVertical: 84,
    paddingHorizontal: 20,
    fontSize: 14,
    lineHeight: 20,
    textAlign: 'center',
    color: colors.textSoft,
  },
  apply: { marginTop: 28, marginHorizontal: 20 },
  notes: {
    marginTop: 28,
    marginHorizontal: 20,
    padding: 16,
    gap: 8,
    borderRadius: 12,
    backgroundColor: 'rgba(255, 255, 255, 0.06)',
  },
  notesTitle: { ...textStyles.body, fontWeight: '600' },
  note: { flexDirection: 'row', gap: 8 },
  noteText: { fontSize: 13, lineHeight: 18, color: colors.textSecondary },
  noteBody: { flex: 1 },
});
