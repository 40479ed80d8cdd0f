import type { CharacterDay } from '#/relationship/types';
import { clearWithChats } from '#/stores/userData';
import { getChatDiary, getChatSummary, saveChatDiary, updateChatSummary } from './daysApi';

/** The `summary_status` of a diary that the character has written. */
const GENERATED = 2;

type Entry = CharacterDay & { content: string };

/**
 * The pages of a diary. Saves reach the service in the order of their making, a page is read only after them,
 * and words that could not be saved are shown again in place of the stored ones.
 */
export class Diary {
  private saving: Promise<unknown> = Promise.resolve();
  private readonly unsaved = new Map<string, Entry>();

  constructor(
    /** Gives nothing for a day that has no page. */
    private readonly read: (day: CharacterDay) => Promise<string | undefined>,
    private readonly write: (entry: Entry) => Promise<unknown>,
  ) {
    clearWithChats(() => this.unsaved.clear());
  }

  async load(day: CharacterDay): Promise<{ text?: string; isUnsaved: boolean }> {
    await this.saving;
    const kept = this.unsaved.get(keyOf(day));
    return { text: kept ? kept.content : await this.read(day), isUnsaved: !!kept };
  }

  save(entry: Entry): Promise<void> {
    const key = keyOf(entry);
    this.unsaved.set(key, entry);
    const saved = this.saving.then(async () => {
      // Newer words have come since, or their writer has signed out.
      if (this.unsaved.get(key) !== entry) return;
      await this.write(entry);
      if (this.unsaved.get(key) === entry) this.unsaved.delete(key);
    });
    this.saving = saved.catch(() => {});
    return saved;
  }
}

const keyOf = ({ character_id, date }: CharacterDay) => `${character_id} ${date}`;

export const ownDiary = new Diary(async (day) => (await getChatDiary(day))?.content ?? '', saveChatDiary);

export const theirDiary = new Diary(async (day) => {
  const summary = await getChatSummary(day);
  return summary?.summary_status === GENERATED ? (summary.summary_content ?? '') : undefined;
}, updateChatSummary);
