import { useState } from 'react';
import { useConversationStyle } from '#/chat/settings/useConversationStyle';
import { CreateFormItem } from '#/create/pieces/CreateFormItem';
import { FormDrawer } from '#/create/pieces/FormDrawer';
import { LinkBox } from '#/create/pieces/LinkBox';
import { useTranslation } from '#/i18n/useTranslation';
import { isGooglePlay } from '#/net/buildChannel';
import { WexlyCell } from '#/ui/controls/WexlyCell';
import { WexlyCheckBox } from '#/ui/controls/WexlyCheckBox';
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
  const { conversationStyleData: styles } = useConversationStyle();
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
        {styles
          .filter(({ id }) => !(isGooglePlay && NOT_ON_GOOGLE_PLAY.includes(id)))
          .map(({ id, name, intro }) => (
            <WexlyCell
              key={id}
              title={name}
              label={maskTextWithPlatform(intro)}
              value={<WexlyCheckBox checked={id === pending} />}
              onPress={() => setPending(id)}
            />
          ))}
      </FormDrawer>
    </CreateFormItem>
  );
}
