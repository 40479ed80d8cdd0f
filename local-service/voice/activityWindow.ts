/** Calls are free in whichever month it is; in epoch seconds. */
export function activityWindow(time: number): { start: number; end: number } {
  const day = new Date(time);
  const firstOf = (month: number) => new Date(day.getFullYear(), month).getTime() / 1000;
  return { start: firstOf(day.getMonth()), end: firstOf(day.getMonth() + 1) - 1 };
}
