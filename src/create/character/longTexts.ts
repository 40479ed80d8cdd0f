import { useEffect, useState } from 'react';
import { createStore, type StoreApi } from 'zustand';
import type { CreateStore } from '#/create/stores/useCreateStore';
import { Timers } from '#/lib/Timers';

/**
 * Description, opening and background may be as long as novels. They are typed into copies that reach the
 * form's store after a pause, so that a keystroke wakes none of its readers.
 */

const FIELDS = ['tagline', 'greeting', 'personality'] as const;
const PAUSE_MS = 250;

export type LongField = (typeof FIELDS)[number];

export interface LongTexts {
  copies: StoreApi<Record<LongField, string>>;
  change: (field: LongField, text: string) => void;
  /** Lets the copies follow the store; gives the function that ends it. */
  connect: () => () => void;
}

const pending = new WeakMap<CreateStore, () => void>();

/** Whoever is about to read the store calls this first. */
export const flushTexts = (store: CreateStore): void => pending.get(store)?.();

export function createLongTexts(store: CreateStore): LongTexts {
  const { tagline, greeting, personality } = store.getState();
  const copies = createStore(() => ({ tagline, greeting, personality }));
  /** Of the fields that the store has not been told yet. */
  const timers = new Timers<LongField>();

  const write = (field: LongField) => store.setState({ [field]: copies.getState()[field] });

  function flush() {
    for (const field of FIELDS) if (timers.cancel(field)) write(field);
  }

  return {
    copies,
    change(field, text) {
      timers.after(field, PAUSE_MS, () => write(field));
      copies.setState({ [field]: text });
    },
    connect() {
      pending.set(store, flush);
      const unsubscribe = store.subscribe((form, before) => {
        for (const field of FIELDS) {
          if (form.filling !== before.filling) timers.cancel(field);
          if (!timers.has(field) && form[field] !== copies.getState()[field])
            copies.setState({ [field]: form[field] });
        }
      });
      return () => {
        flush();
        unsubscribe();
      };
    },
  };
}

export function useLongTexts(store: CreateStore): LongTexts {
  const [texts] = useState(() => createLongTexts(store));
  useEffect(() => texts.connect(), [texts]);
  return texts;
}
