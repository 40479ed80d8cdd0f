import { PersistLRU } from '#/chatdata/state/PersistLRU';
import { inTurn } from '#/net/inTurn';
import type { CharacterDay } from '#/relationship/types';
import { clearWithAuthor } from '#/stores/userData';
import { getChatDiary, getChatSummary, saveChatDiary, updateChatSummary } from './daysApi';

/** The `summary_status` of a diary that the character has written. */
const GENERATED = 2;

/** By diary and day, what the service may not have yet. It outlives the app, to be saved later. */
const unsaved = new PersistLRU<string>('unsaved_diary_lru', 100, (text) => typeof text === 'string');
clearWithAuthor(() => unsaved.clear());

/** The pages of a diary. What is typed is kept on the device until the service has it. */
export class Diary {
  constructor(
    private readonly name: string,
    /** Gives nothing for a day that has no page. */
    private readonly read: (day: CharacterDay) => Promise<string | undefined>,
    private readonly write: (entry: CharacterDay & { content: string }) => Promise<unknown>,
  ) {}

  private keyOf = ({ character_id, date }: CharacterDay) => [this.name, character_id, date].join(' ');

  load = async (day: CharacterDay): Promise<string | undefined> =>
    unsaved.getItem(this.keyOf(day)) ?? this.read(day);

  keep(day: CharacterDay, content: string): void {
    unsaved.setItem(this.keyOf(day), content);
  }

  /** Sends what the service lacks of a day, if anything. */
  save(day: CharacterDay): Promise<void> {
    const key = this.keyOf(day);
    return inTurn(key, async () => {
      const content = unsaved.getItem(key);
      if (content === undefined) return;
      await this.write({ ...day, content });
      if (unsaved.getItem(key) === content) unsaved.removeItem(key);
    });
  }
}

export const ownDiary = new Diary(
  'own',
  async (day) => (await getChatDiary(day))?.content ?? '',
  saveChatDiary,
);

export const theirDiary = new Diary(
  'their',
  async (day) => {
    const summary = await getChatSummary(day);
    return summary?.summary_status === GENERATED ? (summary.summary_content ?? '') : undefined;
  },
  updateChatSummary,
);

/** For the start of the app, which may have ended before a save. */
export function saveKeptPages(): void {
  for (const key of unsaved.keys()) {
    const [name, character_id = '', date = ''] = key.split(' ');
    (name === 'own' ? ownDiary : theirDiary).save({ character_id, date }).catch(() => {});
  }
}
