import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { ScrollView } from 'react-native';
import { sendEvent } from '#/analytics/sendEvent';
import { SettingPage } from '#/chat/settings/frame/SettingPage';
import { useChatKind } from '#/chat/settings/frame/useChatKind';
import { useChatKey } from '#/chatdata/state/useChatKey';
import { useTranslation } from '#/i18n/useTranslation';
import { useScreenFocus } from '#/ui/useScreenFocus';
import { ChatSetting } from './ChatSetting';

export function ChatSettingScreen() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const characterId = useChatKey();
  const { color } = useChatKind(characterId);
  const isInFront = useScreenFocus();
  useEffect(() => {
    if (isInFront) sendEvent('chat_setting_page_exposure', { character_id: characterId });
  }, [isInFront, characterId]);

  // An action may end after the page was left.
  const close = () => navigation.isFocused() && navigation.goBack();

  return (
    <SettingPage title={t('Chat Setting')} color={color}>
      <ScrollView showsVerticalScrollIndicator={false}>
        <ChatSetting onClose={close} />
      </ScrollView>
    </SettingPage>
  );
}
