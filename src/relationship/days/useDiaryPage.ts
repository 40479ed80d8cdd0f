import { useEffect, useState } from 'react';
import { i18n } from '#/i18n/i18n';
import { Timers } from '#/lib/Timers';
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

type Loaded = Pick<DiaryPage, 'state' | 'text'> & { date: string };

/** One day of a diary. What is typed saves itself after a pause, and at once when the day or the screen is left. */
export function useDiaryPage(diary: Diary, character_id: string, date: string): DiaryPage {
  const [loaded, setLoaded] = useState<Loaded>();
  const [isEditing, setEditing] = useState(false);
  const [tries, setTries] = useState(1);
  const { state, text } = loaded?.date === date ? loaded : { state: 'loading' as const, text: '' };
  const [autosave] = useState(() => new Timers());

  // biome-ignore lint/correctness/useExhaustiveDependencies: another try is another load
  useEffect(() => {
    let isShown = true;
    const day = { character_id, date };
    diary.load(day).then(
      (text) => {
        if (!isShown) return;
        setLoaded({ date, state: text === undefined ? 'absent' : 'ready', text: text ?? '' });
        if (text === undefined) setEditing(false);
        // An earlier save may have failed.
        save(diary, day);
      },
      () => isShown && setLoaded({ date, state: 'error', text: '' }),
    );
    return () => {
      isShown = false;
      autosave.cancelAll();
      save(diary, day);
      setLoaded(undefined);
    };
  }, [diary, character_id, date, autosave, tries]);

  return {
    state,
    text,
    isEditing,
    change(typed) {
      if (state !== 'ready') return;
      const day = { character_id, date };
      setLoaded({ date, state, text: typed });
      diary.keep(day, typed);
      autosave.after('save', AUTOSAVE_MS, () => save(diary, day));
    },
    toggleEditing() {
      setEditing(!isEditing && state === 'ready');
      if (isEditing) save(diary, { character_id, date });
    },
    retry() {
      if (state === 'error') setTries(tries + 1);
    },
  };
}

const save = (diary: Diary, day: CharacterDay) =>
  void diary.save(day).catch(() => showToast({ type: 'error', text2: i18n.t('Failed to save') }));
