import { useEffect, useEffectEvent, useState } from 'react';
import { i18n } from '#/i18n/i18n';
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
  const [autosave] = useState(createAutosave);
  const saveSoon = (content: string) => autosave.plan(() => diary.save({ character_id, date, content }));
  const saveAgain = useEffectEvent(saveSoon);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another try is another load
  useEffect(() => {
    let isShown = true;
    diary.load({ character_id, date }).then(
      ({ text, isUnsaved }) => {
        if (!isShown) return;
        setLoaded({ date, state: text === undefined ? 'absent' : 'ready', text: text ?? '' });
        if (text === undefined) setEditing(false);
        else if (isUnsaved) saveAgain(text);
      },
      () => isShown && setLoaded({ date, state: 'error', text: '' }),
    );
    return () => {
      isShown = false;
      autosave.flush();
      setLoaded(undefined);
    };
  }, [diary, character_id, date, autosave, tries]);

  return {
    state,
    text,
    isEditing,
    change(typed) {
      if (state !== 'ready') return;
      setLoaded({ date, state, text: typed });
      saveSoon(typed);
    },
    toggleEditing() {
      setEditing(!isEditing && state === 'ready');
      if (!isEditing || state !== 'ready') return;
      saveSoon(text);
      autosave.flush();
    },
    retry() {
      if (state === 'error') setTries(tries + 1);
    },
  };
}

/** Holds at most one save that waits. */
function createAutosave() {
  let waiting: (() => Promise<void>) | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;

  function flush() {
    clearTimeout(timer);
    waiting?.().catch(() => showToast({ type: 'error', text2: i18n.t('Failed to save') }));
    waiting = undefined;
  }

  function plan(save: () => Promise<void>) {
    clearTimeout(timer);
    waiting = save;
    timer = setTimeout(flush, AUTOSAVE_MS);
  }

  return { plan, flush };
}
