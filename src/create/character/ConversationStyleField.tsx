import { useState } from 'react';
import { View } from 'react-native';
import { useStore } from 'zustand';
import { useConversationStyle } from '#/chat/settings/useConversationStyle';
import { CreateFormItem } from '#/create/pieces/CreateFormItem';
import { FormDrawer } from '#/create/pieces/FormDrawer';
import { LinkBox } from '#/create/pieces/LinkBox';
import { usePageStore } from '#/create/useCreatePage';
import { useTranslation } from '#/i18n/useTranslation';
import { isGooglePlay } from '#/net/buildChannel';
import { ChoiceRow } from '#/settings/pieces/ChoiceRow';
import { useUserStore } from '#/stores/useUserStore';
import { maskTextWithPlatform } from '#/ui/text/maskText';

const NOT_ON_GOOGLE_PLAY = [3, 4];

export function ConversationStyleField({
  value,
  onChange,
}: {
  value: number;
  onChange: (id: number) => void;
}) {
  const { t } = useTranslation();
  const charName = useStore(usePageStore(), (form) => form.name);
  const userName = useUserStore((state) => state.nickname);
  const { conversationStyleData: styles } = useConversationStyle(
    charName || t('Character'),
    userName || t('User'),
  );
  const [isOpen, setIsOpen] = useState(false);
  const [pending, setPending] = useState(value);
  const title = t('Conversation Style');

  function handleSelectConversationStyle() {
    setPending(value);
    setIsOpen(true);
  }

  return (
    <CreateFormItem title={title}>
      <LinkBox label={title} onPress={handleSelectConversationStyle}>
        {styles.find(({ id }) => id === value)?.name}
      </LinkBox>
      <FormDrawer
        open={isOpen}
        title={title}
        onClose={() => setIsOpen(false)}
        onConfirm={() => onChange(pending)}
      >
        <View role="radiogroup" aria-label={title}>
          {styles
            .filter(({ id }) => !(isGooglePlay && NOT_ON_GOOGLE_PLAY.includes(id)))
            .map(({ id, name, intro }) => (
              <ChoiceRow
                key={id}
                title={name}
                description={maskTextWithPlatform(intro)}
                isChosen={id === pending}
                onPress={() => setPending(id)}
              />
            ))}
        </View>
      </FormDrawer>
    </CreateFormItem>
  );
}
