import { keyValueStore } from '#/platform/storage/keyValueStore';
import { formatDateParam } from '#/relationship/days/calendarDates';
import { clearWithChats } from '#/stores/userData';

/** With a character's id: the day on which the user last answered the calendar's dot on the badge. */
const KEY = 'chat_calendar_red_dot_';

const today = () => formatDateParam(new Date());

export const isCalendarDotSeenToday = (characterId: string): boolean =>
  keyValueStore.getString(KEY + characterId) === today();

export const markCalendarDotSeen = (characterId: string): void =>
  keyValueStore.set(KEY + characterId, today());

clearWithChats(() => {
  for (const key of keyValueStore.getAllKeys()) if (key.startsWith(KEY)) keyValueStore.remove(key);
});
