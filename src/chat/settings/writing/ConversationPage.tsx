import { useState } from 'react';
import { Pressable, ScrollView, Text, View } from 'react-native';
import { useStore } from 'zustand';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { SettingPage } from '#/chat/settings/frame/SettingPage';
import { useOwnSettings } from '#/chat/settings/frame/useOwnSettings';
import { useSaveAndLeave } from '#/chat/settings/frame/useSaveAndLeave';
import { useChatSetting } from '#/chat/settings/useChatSetting';
import { useConversationStyle } from '#/chat/settings/useConversationStyle';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useChatKey } from '#/chatdata/state/useChatKey';
import { useTranslation } from '#/i18n/useTranslation';
import { isGooglePlay } from '#/net/buildChannel';
import { useUserStore } from '#/stores/useUserStore';
import { WexlyCell } from '#/ui/controls/WexlyCell';
import { WexlyCheckBox } from '#/ui/controls/WexlyCheckBox';
import { Awaited } from '#/ui/loading/Awaited';
import { maskTextWithPlatform } from '#/ui/text/maskText';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

const NOT_ON_GOOGLE_PLAY = [3, 4];

/** The way in which a character writes. */
export function ConversationPage() {
  const { t } = useTranslation();
  const characterId = useChatKey();
  const profile = useStore(getChatPreloadCache(characterId));
  const userName = useUserStore((state) => state.nickname);
  const { conversationStyleData, ...list } = useConversationStyle(profile.nickname ?? '', userName ?? '');
  const { isLoaded } = useOwnSettings(characterId, false);
  const conversationStyle = useConfigPersistStore((config) => config.conversationStyle);
  const { saveSetting } = useChatSetting(characterId, false);
  const { isSaving, saveAndLeave } = useSaveAndLeave();
  const [chosen, setChosen] = useState<number>();
  // Where it isn't known yet, a save leaves it as it is.
  const selected = chosen ?? (isLoaded ? conversationStyle : undefined);

  const save = () => saveSetting({ conversation_style: selected });

  return (
    <SettingPage
      title={t('Conversation Style')}
      color={profile.imgPrimaryColor}
      action={{ text: t('Save'), onPress: () => saveAndLeave(save) }}
      isSaving={isSaving}
    >
      {conversationStyleData.length === 0 && (list.isLoading || list.hasFailed) && <Awaited {...list} />}
      <ScrollView role="radiogroup" aria-label={t('Conversation Style')} contentContainerStyle={styles.page}>
        <WexlyCell.Group>
          {conversationStyleData
            .filter(({ id }) => !(isGooglePlay && NOT_ON_GOOGLE_PLAY.includes(id)))
            .map(({ id, name, intro }) => (
              <Pressable
                key={id}
                role="radio"
                aria-checked={id === selected}
                onPress={() => setChosen(id)}
                style={styles.row}
              >
                <View style={styles.texts}>
                  <Text style={styles.name}>{name}</Text>
                  <Text style={styles.intro}>{maskTextWithPlatform(intro)}</Text>
                </View>
                <WexlyCheckBox checked={id === selected} />
              </Pressable>
            ))}
        </WexlyCell.Group>
      </ScrollView>
    </SettingPage>
  );
}

const styles = ScaledSheet.create({
  page: { padding: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, padding: 14 },
  texts: { flex: 1, gap: 4 },
  name: textStyles.body,
  intro: { ...textStyles.secondary, fontSize: 12, lineHeight: 17 },
});
