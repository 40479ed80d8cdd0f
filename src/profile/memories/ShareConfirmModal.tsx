import { useState } from 'react';
import { type MemoryChoices, MemoryDialog } from '#/character/memory/MemoryDialog';
import type { PlotListEntry } from '#/character/memory/types';
import { useTranslation } from '#/i18n/useTranslation';

interface Props {
  entry: PlotListEntry;
  open: boolean;
  loading: boolean;
  onClose: () => void;
  onConfirm: (choices: MemoryChoices) => void;
}

/** Edits a saved memory. What was typed is still there when it opens again on the same record. */
export function ShareConfirmModal({ entry: { plot, character }, open, loading, onClose, onConfirm }: Props) {
  const { t } = useTranslation();
  const [typed, setTyped] = useState<{ over: typeof plot; choices: MemoryChoices }>();
  const { title = '', is_public = true, nsfw = false } = typed?.over === plot ? typed.choices : plot;
  return (
    <MemoryDialog
      isSaved
      open={open}
      heading={t('Edit Memory')}
      value={{ title, is_public, nsfw }}
      onChange={(choices) => setTyped({ over: plot, choices })}
      character={character}
      busy={loading}
      onClose={() => loading || onClose()}
      onConfirm={() => onConfirm({ title: title.trim(), is_public, nsfw })}
    />
  );
}
