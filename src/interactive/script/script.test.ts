import { parseMessageToSegments } from './parseMessageToSegments';
import { RealtimeStreamParser } from './RealtimeStreamParser';

const voiceover = (content: string, isComplete = true) => ({ type: 'voiceover', content, isComplete });
const dialog = (speaker: string, content: string) => ({ type: 'dialog', speaker, content, isComplete: true });

test.each([
  ['stray <DIALOG> Ada ： at 5:30 </DIALOG>', [dialog('Ada', 'at 5:30')]],
  ['<dialog>No colon</dialog>', [dialog('No colon', '')]],
  ['<voiceover>A <b>key</b><image_prompt>x</image_prompt></voiceover></dialog>', [voiceover('A key')]],
  ['<voiceover>I <3 you</voiceover><voiceover>So</voiceover>', [voiceover('I <3 you'), voiceover('So')]],
  ['<voiceover>a <b, 1 < 2</voiceover>', [voiceover('a <b, 1 < 2')]],
  ['<voiceover mood="x">Lost</voiceover>', []],
])('%s is read the same however it is cut', (script, segments) => {
  expect(new RealtimeStreamParser().append(script)).toEqual(segments);
  const parser = new RealtimeStreamParser();
  expect([...script].map((char) => parser.append(char)).at(-1)).toEqual(segments);
});

test('plain text becomes narration, dialogue and the choices at its end', () => {
  const text = 'B: early\n\n*She* **waves** at [you](a(b))![x](y)\n“Hello”\n"One" and "two"\nc: Stay\nD. Go';
  expect(parseMessageToSegments(text)).toEqual({
    segments: [
      { type: 'narration', content: 'B: early' },
      { type: 'narration', content: 'She waves at you' },
      { type: 'dialogue', content: '“Hello”' },
      { type: 'narration', content: '"One" and "two"' },
    ],
    choices: [
      { key: 'C', content: 'Stay' },
      { key: 'D', content: 'Go' },
    ],
  });
});
