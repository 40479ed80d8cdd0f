import { useState } from 'react';
import { getMessagesFromIds } from '#/chatdata/state/getMessagesFromIds';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { showToast } from '#/ui/toasts/showToast';
import { toastFailure } from '#/ui/toasts/toastFailure';
import { MemoryDialog } from './MemoryDialog';
import { saveMemory } from './saveMemory';

interface Props {
  open: boolean;
  /** The user gave up, or the memory is saved. */
  onClose: () => void;
  primaryColor?: string | null;
  characterId: string;
  /** Both of the character. */
  isPublic: boolean;
  char_nsfw: boolean;
}

/** Saves the ticked messages of a chat as a memory. A name that was typed waits for the next opening. */
export function ShareConfirmModal({ open, onClose, primaryColor, characterId, isPublic, char_nsfw }: Props) {
  const { t } = useTranslation();
  const [title, setTitle] = useState('');
  const [chosen, setChosen] = useState<{ is_public: boolean; nsfw: boolean }>();
  const [busy, start] = useOneAtATime(open);
  const character = { is_public: isPublic, nsfw: char_nsfw };
  const { is_public, nsfw } = chosen ?? character;

  function close() {
    setChosen(undefined);
    onClose();
  }

  function succeed(isAwaited: () => boolean) {
    setTitle('');
    showToast({ type: 'success', text2: t('Memory saved successfully') });
    // After the back key it would end a selection that was begun meanwhile.
    if (isAwaited()) close();
  }

  async function save(isAwaited: () => boolean) {
    const messages = getMessagesFromIds(characterId, useChatStore.getState().selectedMessages);
    if (messages.length === 0) return;
    await saveMemory(characterId, messages, { title, is_public, nsfw }).then(
      () => succeed(isAwaited),
      (error) => toastFailure(error, i18nKey('Failed to save')),
    );
  }

  return (
    <MemoryDialog
      open={open}
      heading={t('Save Memories')}
      value={{ title, is_public, nsfw }}
      onChange={({ title, ...choices }) => {
        setTitle(title);
        setChosen(choices);
      }}
      character={character}
      primaryColor={primaryColor}
      busy={busy}
      onClose={close}
      onConfirm={() => start(save)}
    />
  );
}
