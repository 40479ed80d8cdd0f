import { useEffect, useState } from 'react';
import { i18n } from '#/i18n/i18n';
import { Timers } from '#/lib/Timers';
import { useAskedAnew } from '#/lib/useAskedAnew';
import type { CharacterDay } from '#/relationship/types';
import { showToast } from '#/ui/toasts/showToast';
import type { Diary } from './diaries';

const AUTOSAVE_MS = 2000;

export interface DiaryPage {
  /** Only a page that is "ready" holds its day's text: no other can be written on, or saved. */
  state: 'loading' | 'ready' | 'absent' | 'error';
  text: string;
  isEditing: boolean;
  change: (text: string) => void;
  /** Begins to edit, or ends it and saves. */
  toggleEditing: () => void;
  /** Loads the page again if it failed. */
  retry: () => void;
}

/** One day of a diary. What is typed saves itself after a pause, and at once when the day or the screen is left. */
export function useDiaryPage(diary: Diary, character_id: string, date: string): DiaryPage {
  const day = { character_id, date };
  const [isEditing, setEditing] = useState(false);
  const [autosave] = useState(() => new Timers());
  const { data, error, mutate } = useAskedAnew<Pick<DiaryPage, 'state' | 'text'>>(
    `${character_id} ${date}`,
    async () => {
      const text = await diary.load(day);
      return { state: text === undefined ? 'absent' : 'ready', text: text ?? '' };
    },
    {
      onSuccess({ state }) {
        if (state === 'absent') setEditing(false);
        // An earlier save may have failed.
        save(diary, day);
      },
    },
  );
  const { state, text } = data ?? { state: error ? 'error' : 'loading', text: '' };

  useEffect(() => {
    const left = { character_id, date };
    return () => {
      autosave.cancelAll();
      save(diary, left);
    };
  }, [diary, character_id, date, autosave]);

  return {
    state,
    text,
    isEditing,
    change(typed) {
      if (state !== 'ready') return;
      void mutate({ state, text: typed }, { revalidate: false });
      diary.keep(day, typed);
      autosave.after('save', AUTOSAVE_MS, () => save(diary, day));
    },
    toggleEditing() {
      setEditing(!isEditing && state === 'ready');
      if (isEditing) save(diary, day);
    },
    retry() {
      if (state === 'error') void mutate(undefined);
    },
  };
}

const save = (diary: Diary, day: CharacterDay) =>
  void diary.save(day).catch(() => showToast({ type: 'error', text2: i18n.t('Failed to save') }));
