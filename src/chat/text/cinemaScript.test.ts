import { convertCinemaXmlToMarkdown, isCinemaMessage, parseCinemaXmlToSegments } from './cinemaScript';
import { extractTtsText } from './messageText';

const script = `
  <initial_script>
<image_prompt>a harbour: at night</image_prompt>
<voiceover>
  The fog comes in.
  Nobody speaks.
</voiceover>
<dialog>Mara ：Stay close…</dialog><dialog>a bell</dialog>
<dialog>Tom:</dialog>
<options><option>Run</option><option> </option><option>Wait</option></options>
<options><option>Shout</option></options>
</initial_script><voiceover>Never seen</voiceover>`;

test('a scene reads as paragraphs, with what is said between quotation marks', () => {
  expect(convertCinemaXmlToMarkdown(script).split('\n\n')).toEqual([
    'The fog comes in.',
    'Nobody speaks.',
    'Mara : "Stay close…"a bell',
    'Tom: ""',
  ]);
});

test('a scene comes apart into narration, lines and choices', () => {
  expect(parseCinemaXmlToSegments(script)).toEqual({
    segments: [
      { type: 'narration', content: 'The fog comes in.\n  Nobody speaks.' },
      { type: 'dialogue', speaker: 'Mara', content: 'Stay close…' },
      { type: 'dialogue', content: 'a bell' },
      { type: 'dialogue', speaker: 'Tom', content: '' },
    ],
    choices: [
      { key: 'A', content: 'Run' },
      { key: 'B', content: 'Wait' },
      { key: 'A', content: 'Shout' },
    ],
  });
});

test('only what a speaker says is spoken', () => {
  expect(extractTtsText(script)).toBe('Stay close.');
  expect(extractTtsText('<initial_script><dialog>a bell</dialog></initial_script>')).toBe('');
});

test.each(['Look: <initial_script></initial_script>', '<initial_script><dialog>A:B</dialog>'])(
  'without a whole scene the text stays as it is: %s',
  (text) => {
    expect(convertCinemaXmlToMarkdown(text)).toBe(text);
    expect(parseCinemaXmlToSegments(text)).toEqual({ segments: [], choices: [] });
  },
);

test('only a text can be a scene', () => {
  expect([script, undefined, 7, '', 'Hi'].map(isCinemaMessage)).toEqual([true, false, false, false, false]);
});
