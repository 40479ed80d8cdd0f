import { useState } from 'react';
import { Pressable, Text, TextInput } from 'react-native';
import { reportFailure } from '#/chat/core/reportFailure';
import { EditorWindow } from '#/chat/input/EditorWindow';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { useTranslation } from '#/i18n/useTranslation';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { BackButton } from '#/ui/controls/BackButton';
import { Loading } from '#/ui/loading/Loading';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { editMessageText } from './editMessageText';

interface Props {
  /** Loads the chat's history again. */
  mutate: () => void;
}

interface Edited {
  target?: string;
  text: string;
  /** Where the field is told to put its cursor; the user moves it from there. */
  cursor?: { start: number; end: number };
}

const beginEditing = (target: string | undefined, text: string): Edited => ({
  target,
  text,
  cursor: { start: text.length, end: text.length },
});

/** Edits the text of one message, the user's or the character's. */
export function MessageEditModal({ mutate }: Props) {
  const { t } = useTranslation();
  const {
    editModalOpen,
    editTargetMsgId: id,
    editCharacterId: chatKey,
    closeEditModal,
  } = useChatModalStore();
  const row = editModalOpen && id && chatKey ? getMsgCache(chatKey).getState().messages[id] : undefined;
  const target = row && `${chatKey} ${id}`;

  // What is being written stays, whatever becomes of the message meanwhile.
  const [edited, setEdited] = useState<Edited>({ text: '' });
  if (edited.target !== target) setEdited(beginEditing(target, row?.content ?? ''));
  const [saving, setSaving] = useState<string>();
  const isBusy = !!target && saving === target;

  async function save() {
    setSaving(target);
    try {
      await editMessageText(chatKey!, id!, edited.text);
      mutate();
      // It may have been closed, and opened for another message.
      if (useChatModalStore.getState().editTargetMsgId === id) closeEditModal();
    } catch (error) {
      reportFailure('Edit failed:', error);
    }
    setSaving(undefined);
  }

  return (
    <EditorWindow
      open={!!target}
      onClose={closeEditModal}
      aria-label={t('Edit')}
      left={[<BackButton key="back" onPress={closeEditModal} />]}
      right={[
        isBusy ? (
          <Loading key="busy" color={colors.text} />
        ) : (
          <Pressable key="done" role="button" hitSlop={10} onPress={save}>
            <Text style={styles.done}>{t('Done')}</Text>
          </Pressable>
        ),
      ]}
    >
      <TextInput
        multiline
        autoFocus
        aria-label={t('Message')}
        editable={!isBusy}
        value={edited.text}
        onChangeText={(text) => setEdited({ target, text })}
        selection={edited.cursor}
        onSelectionChange={() => setEdited(({ cursor: _, ...others }) => others)}
        selectionColor="white"
        style={styles.field}
      />
    </EditorWindow>
  );
}

const styles = ScaledSheet.create({
  done: { ...textStyles.label, textAlign: 'right' },
  field: {
    ...textStyles.small,
    flex: 1,
    minHeight: 100,
    marginTop: 36,
    marginHorizontal: 24,
    padding: 0,
    lineHeight: 20,
    textAlignVertical: 'top',
  },
});
