export const MAX_TAGS = 10;

/** Labels of tags that no longer count toward the limit. */
export const RETIRED_TAGS = ['Halloween 2025'];

/** Tag id to label. */
type Labels = Record<string, string>;

export const countTags = (ids: string[], labels: Labels): number =>
  ids.filter((id) => !RETIRED_TAGS.includes(labels[id] ?? '')).length;

/** The choice with a tag taken out or added; nothing when there is no room for it. */
export function toggleTag(ids: string[], id: string, labels: Labels): string[] | undefined {
  if (ids.includes(id)) return ids.filter((other) => other !== id);
  const fits = countTags(ids, labels) < MAX_TAGS || countTags([id], labels) === 0;
  return fits ? [...ids, id] : undefined;
}
