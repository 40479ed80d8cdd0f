/** Letter by letter, so that every place stays where it is: in lower case "İ" is longer. */
const foldCase = (text: string): string =>
  Array.from(text, (letter) => letter.toLowerCase().slice(0, letter.length))
    .join('')
    .replaceAll('ς', 'σ');

/** A text cut at every occurrence of a term, in any letter case: every second part is a hit. */
export function findHits(text: string, term: string): string[] {
  if (!term) return [text];
  const parts: string[] = [];
  const [lowerText, lowerTerm] = [foldCase(text), foldCase(term)];
  let start = 0;
  for (;;) {
    const hit = lowerText.indexOf(lowerTerm, start);
    if (hit < 0) return [...parts, text.slice(start)];
    parts.push(text.slice(start, hit), text.slice(hit, hit + term.length));
    start = hit + term.length;
  }
}
