import type { Block, Piece } from './readMarkdown';
import { readGrowing, readMessage } from './readMessage';

/** The text with a letter for each role: <n|narration> <s|speech> <i|action> <c|code>, B for bold. */
const showPieces = (pieces: Piece[]): string =>
  pieces
    .map(({ text, role, isStrong, isItalic, link }) => {
      const marks = (isStrong ? 'B' : '') + (isItalic ? 'I' : '') + (link ? 'L' : '');
      return `<${role[0]}${marks}|${text}>`;
    })
    .join('');

const show = (blocks: Block[]): string =>
  blocks
    .map((block) => {
      if (block.kind === 'text') return showPieces(block.pieces);
      if (block.kind === 'code') return `[${block.text}]`;
      if (block.kind === 'quote') return `{${show(block.blocks)}}`;
      if (block.kind === 'table')
        return block.rows.map((cells) => cells.map(showPieces).join('|')).join('\n');
      return block.kind;
    })
    .join(' / ');

const replies: [name: string, reply: string, shown: string][] = [
  [
    'narration and speech',
    'She turns. "You came," she says.',
    '<n|She turns.\n><s|"You came,"\n><n|she says.>',
  ],
  ['an action', '*A smile.* "There you are."', '<nI|A smile.><n|\n><s|"There you are.">'],
  ['an action inside speech', '"Come *beckons* in."', '<s|"Come ><i|beckons><s| in.">'],
  [
    'speech in lines of its own',
    'She turns.\n"One." "Two."\n\n"Three."',
    '<n|She turns.\n\n><s|"One."\n"Two."\n\n"Three.">',
  ],
  [
    'emphasis around speech',
    'He turns. **"Stop!"** *"No," she says.*',
    '<n|He turns.\n><sB|"Stop!"\n><sI|"No,"\n><nI|she says.>',
  ],
  ['emphasis over a blank line', '*She waits.\n\nNobody.* Hm.', '<nI|She waits.\n\nNobody.><n| Hm.>'],
  ['strong words over a blank line', '**She waits.\n\nNobody.** Hm.', '<nB|She waits.\n\nNobody.><n| Hm.>'],
  ['emphasis without blanks', '他说**“停！”**然后*走了*。', '<n|他说\n><sB|"停！"\n><n|然后><nI|走了><n|。>'],
  [
    'a table between paragraphs',
    '*She looks.*\n\n| Ale | *3* |\n|---|---|\n| Bed | 5 |\n\nShe nods.\n\n"Well?"',
    '<nI|She looks.> / gap / <n|Ale>|<nI|3>\n<n|Bed>|<n|5> / gap / <n|She nods.\n\n><s|"Well?">',
  ],
  [
    'nested lists',
    'Choose, *now*:\n\n- **Run**\n  - far\n\n1. Hide\n2. Wait\n\nWell?',
    '<n|Choose, ><nI|now><n|:\n\n><nB|Run\n><n|far\n\nHide\nWait\n\nWell?>',
  ],
  ['a list set in below an item', '1. *Run*\n\n    - far\n\n2. Hide', '<nI|Run\n\n><n|far\n\nHide>'],
  ['a line that is no table', 'He *nods*.\n\n| Hm.\n\nWell?', '<n|He ><nI|nods><n|.\n\n| Hm.\n\nWell?>'],
  [
    'numbers that count nothing',
    'When?\n\n5.\n\n1984. That was *the* year.',
    '<n|When?\n\n5.\n\n1984. That was ><nI|the><n| year.>',
  ],
  [
    'headings and rules',
    '# The *Inn*\n\nOld.\n---\n***\n\n*New.*',
    '<nB|The ><nBI|Inn> / gap / <n|Old.> / rule / rule / gap / <nI|New.>',
  ],
  [
    'a letter',
    '> Dear *you*,\n>\n> come.\n\nShe nods.',
    '{<n|Dear ><nI|you><n|,\n\ncome.>} / gap / <n|She nods.>',
  ],
  [
    'a panel between blank lines',
    'Hi.\n\n```\nMood: calm\n\nHat: "red"\n```\n\nShe *turns*.',
    '<n|Hi.> / gap / [Mood: calm\n\nHat: "red"] / gap / <n|She ><nI|turns><n|.>',
  ],
  ['a panel of a language', '```json\n{"a": 1}\n```\n*Nods.*', '[{"a": 1}] / <nI|Nods.>'],
  [
    'a panel without lines for its fences',
    '```Mood: calm\nHat: red```\n\n*Nods.*',
    '[Mood: calm\nHat: red] / gap / <nI|Nods.>',
  ],
  ['code in a line', '*Nods.*\n\n```Mood: calm```\n\nHm.', '<nI|Nods.\n\n><c|Mood: calm\n\n><n|Hm.>'],
  ['tildes between two scenes', '*Nods.*\n\n~~~ Later ~~~\n\nHm.', '<nI|Nods.\n\n><n|~~~ Later ~~~\n\nHm.>'],
  ['lines that are set in', '    One.\n\n    *Two.*', '<n|One.\n\n><nI|Two.>'],
  ['signs that are no marks', 'I <3 you 🙂\n\n*\n\nFive * six', '<n|I <3 you 🙂\n\n*\n\nFive * six>'],
];

test.each([
  ...replies,
  ['plain narration is all speech', 'The door is open.\n\nNobody.', '<s|The door is open.\n\nNobody.>'],
  ['quotes of another script leave all of it speech', '他说：“你好。”', '<s|他说：\n"你好。">'],
  ['a quote over a line break', '"One\ntwo," he says.', '<s|"One\ntwo,"><n| he says.>'],
  ['a pause in quotes', '"..." *He waits.*', '<s|“…”><n| ><nI|He waits.>'],
  ['blanks in quotes', '" " *He waits.*', '<n|" " ><nI|He waits.>'],
  ['a state, which could be the address of a link', '[Mood]: calm', '<s|[Mood]: calm>'],
  ['a number, which could begin a list', '5.', '<s|5.>'],
  ['a fence without a panel', '```', '<s|```>'],
  ['tags stay text', '<script>x</script> *a*', '<n|<script>x</script> ><nI|a>'],
  ['links of the web alone can be opened', '[a](https://x.y) [b](sms:1) *c*', '<nL|a><n| b ><nI|c>'],
])('%s', (_, text, shown) => {
  expect(show(readMessage(text))).toBe(shown);
});

const wordsOf = (blocks: Block[]): string =>
  blocks
    .map((block) => {
      if (block.kind === 'code') return block.text;
      if (block.kind === 'quote') return wordsOf(block.blocks);
      const pieces = block.kind === 'table' ? block.rows.flat(2) : block.kind === 'text' ? block.pieces : [];
      return pieces.map(({ text }) => text).join('');
    })
    .join('')
    .replace(/\s/g, '');

test.each(replies)('nothing that a growing reply has shown changes: %s', (_, reply) => {
  const whole = wordsOf(readMessage(reply));
  let last = '';
  for (let length = 1; length <= reply.length; length += 1) {
    const shown = wordsOf(readGrowing(reply.slice(0, length)).flat());
    expect(whole.slice(0, shown.length)).toBe(shown);
    expect(shown.length).toBeGreaterThanOrEqual(last.length);
    last = shown;
  }
});

test('what has ended in a growing reply stays the same object', () => {
  const reply = 'Hi~ Two * three? *Hm.*\n"Six."\n\n1. Run\n\n2. Hide\n\nShe';
  const parts = readGrowing(reply);
  expect(parts).toHaveLength(4);
  readGrowing(`${reply} nods.`).forEach((part, index) => {
    if (index < 3) expect(part).toBe(parts[index]);
  });
});
