/** Every place stays where it is: "İ" is the one letter that would be longer in lower case. */
const foldCase = (text: string): string => text.replaceAll('İ', 'i').toLowerCase().replaceAll('ς', 'σ');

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
