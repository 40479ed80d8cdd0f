const wordsOf = (text: string): string[] =>
  text
    .normalize('NFD')
    .replace(/\p{M}/gu, '')
    .toLowerCase()
    .match(/[\p{L}\p{N}]+/gu) ?? [];

/** Letters that must be changed, added, dropped or swapped with their neighbour to turn one word into the other. */
function mistakes(a: string, b: string): number {
  const rows = Array.from({ length: a.length + 1 }, (_, i) => [i]);
  for (let j = 0; j <= b.length; j += 1) rows[0]![j] = j;
  for (let i = 1; i <= a.length; i += 1) {
    for (let j = 1; j <= b.length; j += 1) {
      const changed = a[i - 1] === b[j - 1] ? 0 : 1;
      let least = Math.min(rows[i - 1]![j]! + 1, rows[i]![j - 1]! + 1, rows[i - 1]![j - 1]! + changed);
      if (i > 1 && j > 1 && a[i - 1] === b[j - 2] && a[i - 2] === b[j - 1]) {
        least = Math.min(least, rows[i - 2]![j - 2]! + 1);
      }
      rows[i]![j] = least;
    }
  }
  return rows[a.length]![b.length]!;
}

/** From 0, not found, to 1, found as typed. Longer words may hold a typing mistake or two. */
function matchWord(typed: string, word: string): number {
  if (word === typed) return 1;
  if (word.startsWith(typed)) return 0.8;
  const allowed = typed.length < 4 ? 0 : typed.length < 8 ? 1 : 2;
  // The start of a longer word may be mistyped too.
  const found = [word, word.slice(0, typed.length)].some((part) => mistakes(typed, part) <= allowed);
  return allowed && found ? 0.5 : 0;
}

/** How well a text answers a search: the sum over the typed words, 0 when one of them is not in it. */
export function matchTerm(term: string, text: string): number {
  const typed = wordsOf(term);
  const single = wordsOf(text);
  // "Sci-Fi" is written in one word too.
  const words = [...single, ...single.slice(1).map((word, i) => single[i] + word)];
  const scores = typed.map((part) => Math.max(0, ...words.map((word) => matchWord(part, word))));
  return scores.includes(0) ? 0 : scores.reduce((sum, score) => sum + score, 0);
}
