import { settings } from './settings';

/** The one clock of the service. Whatever needs the time asks here, so that it can be set. */

export const DAY_MS = 24 * 3600 * 1000;

let shift = 0;

/** Epoch milliseconds. */
export const now = (): number => Date.now() + shift;

export const nowInSeconds = (): number => Math.floor(now() / 1000);

/** Lets the clock run on from an instant; without one, from the machine's time. */
export function setClock(instant?: string | null): void {
  const time = instant ? Date.parse(instant) : undefined;
  if (Number.isNaN(time)) throw new Error(`"${instant}" is no date. Write it like 2026-04-05T12:00:00Z.`);
  shift = time === undefined ? 0 : time - Date.now();
}

/** Back to the time that the service was started with. */
export const resetClock = (): void => setClock(settings.now);

/** Does something as if it were so much earlier: sample content gets its past this way. */
export function earlier<T>(ms: number, act: () => T): T {
  shift -= ms;
  try {
    return act();
  } finally {
    shift += ms;
  }
}

/** While the clock is set, a served page gets a script that shifts the browser's `Date` by as much. */
export function withShiftedDate(html: string): string {
  if (shift === 0) return html;
  const script = `<script>
  (function (RealDate) {
    const now = () => RealDate.now() + ${shift};
    window.Date = new Proxy(RealDate, {
      construct: (_, args, target) => Reflect.construct(RealDate, args.length ? args : [now()], target),
      apply: () => new RealDate(now()).toString(),
      get: (_, name) => (name === 'now' ? now : RealDate[name]),
    });
  })(Date);
</script>`;
  return html.replace('<script', `${script}<script`);
}
