import type { Block } from './readMarkdown';
import { readMessage } from './readMessage';

/** The text with a letter for each role: <n|narration> <s|speech> <i|action> <c|code>, B for bold. */
const show = (blocks: Block[]): string =>
  blocks
    .map((block) => {
      if (block.kind === 'code') return `[${block.text}]`;
      if (block.kind === 'quote') return `> ${show(block.blocks)}`;
      if (block.kind !== 'text') return block.kind;
      return block.pieces
        .map(({ text, role, isStrong, isItalic, link }) => {
          const marks = (isStrong ? 'B' : '') + (isItalic ? 'I' : '') + (link ? 'L' : '');
          return text === '\n' ? text : `<${role[0]}${marks}|${text}>`;
        })
        .join('');
    })
    .join(' / ');

test.each([
  [
    'narration and speech',
    'She turns. "You came," she says.',
    '<n|She turns.>\n<s|"You came,">\n<n|she says.>',
  ],
  ['an action', '*A smile.* "There you are."', '<nI|A smile.>\n<s|"There you are.">'],
  ['an action inside speech', '"Come *beckons* in."', '<s|"Come ><i|beckons><s| in.">'],
  [
    'plain narration is all speech',
    'The door is open.\n\nNobody is there.',
    '<s|The door is open.\n\nNobody is there.>',
  ],
  ['one asterisk changes nothing', 'Five * six', '<s|Five * six>'],
  ['quotes of another script leave all of it speech', '他说：“你好。”', '<s|他说：>\n<s|"你好。">'],
  ['a quote over a line break', '"One\ntwo," he says.', '<s|"One\ntwo,"><n| he says.>'],
  ['a pause in quotes', '"..." *He waits.*', '<s|“…”><n| ><nI|He waits.>'],
  ['blanks in quotes', '" " *He waits.*', '<n|" "><n| ><nI|He waits.>'],
  ['markdown', '# **Bold** `x`\n- *item*\n***\n> so', '<nB|Bold><nB| ><cB|x> / <nI|item> / rule / > <n|so>'],
  [
    'a panel between blank lines',
    'Hi. *Nods.*\n\n```\nMood: calm\n\nHat: red\n```\n\nShe turns.\n\n"Well?"',
    '<n|Hi. ><nI|Nods.> / [Mood: calm\n\nHat: red] / <n|She turns.\n\n><s|"Well?">',
  ],
  ['a panel that begins with a quote', '```json\n"a": 1\n```\n*Nods.*', '["a"\n: 1] / <nI|Nods.>'],
  [
    'a panel that begins in the line of its fence',
    'Hi. *Nods.*\n\n```Mood: calm\nHat: red\n```',
    '<n|Hi. ><nI|Nods.> / [Mood: calm\nHat: red]',
  ],
  [
    'code that ends in the middle of a line',
    '*Nods.*\n\n```Mood: calm```\n\n*She turns.*',
    '<nI|Nods.><n|\n\n><c|Mood: calm><n|\n\n><nI|She turns.>',
  ],
  [
    'tildes between two scenes',
    '*Nods.*\n\n~~~ Later ~~~\n\n*She turns.*',
    '<nI|Nods.><n|\n\n~~~ Later ~~~\n\n><nI|She turns.>',
  ],
  ['a state, which could be the address of a link', '[Mood]: calm', '<s|[Mood]: calm>'],
  ['a number, which could begin a list', '5.', '<s|5.>'],
  ['tags stay text', '<script>x</script> *a*', '<n|<script>x</script> ><nI|a>'],
  ['links of the web alone can be opened', '[a](https://x.y) [b](sms:1) *c*', '<nL|a><n| ><n|b><n| ><nI|c>'],
])('%s', (_, text, shown) => {
  expect(show(readMessage(text))).toBe(shown);
});
