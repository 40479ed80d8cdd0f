/** So that there is always enough to say, however little the creator wrote. */
const spareLines = [
  '*A moment passes, and it is a comfortable one.*',
  '"I was wondering when you would say that."',
  '"There is more to it, of course. There always is."',
  '*A glance at you, then at the door.* "Shall we?"',
  '"And you? What would you do?"',
];

const MOST_LINES = 40;
const LONGEST_TEXT = 20_000;

const withoutMarkup = (text: string) =>
  text
    .slice(0, LONGEST_TEXT)
    .replace(/<(style|script)\b.*?<\/\1>/gis, '')
    .replace(/<\/(p|div|message|narration)>/gi, '\n')
    .replace(/<[^>]*>/g, '');

const linesIn = (text: string) =>
  withoutMarkup(text)
    .split('\n')
    .map((line) => line.trim())
    .filter(Boolean);

/** What somebody new would say: their own words as they stand, and what is told about them as narration. */
export function linesFrom(spoken: string[], told: string[]): string[] {
  const said = spoken
    .flatMap(linesIn)
    .filter((line) => !line.startsWith('{{user}}:'))
    .map((line) => line.replace(/^\{\{char\}\}:\s*/, ''));
  const narrated = told
    .flatMap(linesIn)
    .flatMap((line) => line.replaceAll('*', '').split(/(?<=[.!?])\s+/))
    .map((sentence) => `*${sentence}*`);
  const own = [...new Set([...said, ...narrated])].slice(0, MOST_LINES);
  return [...own, ...spareLines.slice(own.length)];
}
