import { isRecord, recordsOf, textsOf } from '#/lib/shapes';

/** What the website says about the app's versions. */
export interface Release {
  /** An older app must update. */
  strongVersion: string;
  /** An older app is asked to. */
  version: string;
  /** An older app only says that there is a newer one. */
  latestVersion: string;
  title: string;
  content: { subtitle: string; msg: string[] }[];
}

const text = (value: unknown) => (typeof value === 'string' ? value : '');

export function toRelease(document: unknown): Release {
  if (!isRecord(document) || !isRecord(document.android)) throw new Error('It names no Android version');
  const told = document.android as Partial<Release>;
  return {
    strongVersion: text(told.strongVersion),
    version: text(told.version),
    latestVersion: text(told.latestVersion),
    title: text(told.title),
    content: recordsOf(told.content).map(({ subtitle, msg }) => ({
      subtitle: text(subtitle),
      msg: textsOf(msg),
    })),
  };
}

/** Whether the candidate is the newer one, by the first three numbers of each. */
export function compareVersion(candidate: string, current: string): boolean {
  if (!candidate || !current) return false;
  const theirs = candidate.split('.').map(Number);
  const ours = current.split('.').map(Number);
  const place = [0, 1, 2].find((at) => theirs[at] !== ours[at]);
  return place !== undefined && Number(theirs[place]) > Number(ours[place]);
}
