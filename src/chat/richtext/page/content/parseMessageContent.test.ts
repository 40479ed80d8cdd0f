import { ensureGlobalStyles } from './pageStyles';
import { parseMessageContent } from './parseMessageContent';
import { cleanPendingText, parseStreamingContent } from './parseStreamingContent';
import { prepareUserMessage } from './prepareUserMessage';

const segmentsOf = (content: string, userName = 'Sam') =>
  parseMessageContent(content, 'Ada', userName).segments.map(({ type, content }) => `${type}: ${content}`);

const BOX = '<html-box><img src=x onerror="run()"></html-box>';

test.each([
  [
    'markdown outside elements only',
    '*a*<message>**b**</message>c',
    ['text: <p><em>a</em></p>', 'message: **b**', 'text: <p>c</p>'],
  ],
  ['other elements as they are', '<div><i>a</i></div><hr>', ['html: <div><i>a</i></div>', 'html: <hr>']],
  [
    'a sentence in one piece',
    'A <b>b</b> *c*<br>\nd\n<i>e</i> f\n\n<span>g</span>',
    ['text: <p>A <b>b</b> <em>c</em><br>\nd<br>\n<i>e</i> f</p>', 'html: <span>g</span>'],
  ],
  ['a box in a word as markup', `a <b>${BOX}</b>`, ['text: <p>a</p>', 'html: <b><img src="x"></b>']],
  ['narration that was left open', '<narration>{{char}} waits', ['narration: Ada waits']],
  ['no scripts or handlers', '<script>run()</script><p onclick="run()">a</p>', ['html: <p>a</p>']],
  ['no script link out of markdown', '[a](javascript:run())', ['text: <p>[a](javascript:run())</p>']],
  [
    'code as it was written',
    '`a < b`\n```\n<i>c</i> && d\n```',
    ['text: <p><code>a &lt; b</code></p>\n<pre><code>&lt;i&gt;c&lt;/i&gt; &amp;&amp; d\n</code></pre>'],
  ],
  [
    'links, but none where only the space after a sentence is missing',
    'I know.It is on www.a.it.',
    ['text: <p>I know.It is on <a href="http://www.a.it">www.a.it</a>.</p>'],
  ],
  [
    'tasks with their boxes',
    '- [ ] a\n- [x] b\n- [x](c.png)',
    [
      'text: <ul>\n<li class="task-list-item"><input type="checkbox" disabled=""> a</li>\n<li class="task-list-item"><input type="checkbox" disabled="" checked=""> b</li>\n<li><a href="c.png">x</a></li>\n</ul>',
    ],
  ],
  [
    'a box untouched',
    "a<html-box><script>$&'<b'</script></html-box>",
    ['text: <p>a</p>', "html-box: <script>$&'<b'</script>"],
  ],
  ['a box in an element as markup', `<div>${BOX}</div>`, ['html: <div><img src="x"></div>']],
  ['a box in a bubble as markup', `<message>${BOX}</message>`, ['message: <img src="x">']],
  [
    'labels, but not for the page’s own buttons',
    '<p><label for="a">a</label><label for="wexly-chat-send-button">b</label></p>',
    ['html: <p><label for="a">a</label><label>b</label></p>'],
  ],
  ['no frame for an unclosed box', '<html-box><script>run()</script>', []],
])('draws %s', (_, content, expected) => {
  expect(segmentsOf(content)).toEqual(expected);
});

test('a box in an attribute does not break out of it', () => {
  const drawn = document.createElement('div');
  drawn.innerHTML = parseMessageContent(
    '<p title="<html-box>"><img src=x onerror=run()></html-box>">a</p>',
    '',
    '',
  )
    .segments.map(({ content }) => content)
    .join('');
  expect(drawn.querySelector('p')).not.toBeNull();
  expect(drawn.querySelector('[onerror]')).toBeNull();
});

test.each([
  ['$& <i>', 'message: $&amp; &lt;i&gt; {{User}}'],
  ['', 'message: {{user}} {{User}}'],
])('puts the name "%s" in as a text', (name, expected) => {
  expect(segmentsOf('<message>{{user}} {{User}}</message>', name)).toEqual([expected]);
});

test('what the user says has a line and a look of its own', () => {
  expect(segmentsOf(prepareUserMessage('I ask “is <b> *bold*?” and *wait*'))).toEqual([
    'message: I ask<br>\n<span class="quote-highlight">"is &lt;b&gt; <em class="quote-em">bold</em>?"</span><br>\nand <em>wait</em>',
  ]);
});

test('styles apply once for each message, imports ahead of all others', () => {
  jest.useFakeTimers();
  const { styles } = parseMessageContent(
    '<style>@import "a.css"; p{top:0}</style><html-box><style>i{}</style></html-box>',
    '',
    '',
  );
  ensureGlobalStyles('1', styles.join('\n'));
  ensureGlobalStyles('1', 'b{top:0}');
  jest.runAllTimers();
  expect([...document.head.children].map((style) => style.textContent)).toEqual([
    '@import "a.css";',
    'p{top:0}',
  ]);
  jest.useRealTimers();
});

test.each([
  ['<message>Hel', '', 'Hel'],
  ['<message>A</message><narration>B <i', '<message>A</message>', 'B'],
  ['Words</mess', 'Words', ''],
  ['1 < 2, and', '1 < 2, and', ''],
  ['<div><b>A</b> B', '', 'A B'],
  ['A<html-box><p>Half</p>', 'A', ''],
  ['<style>p{color:', '', ''],
  ['<html-box><script>i<n>0</script></html-box>On', '<html-box><script>i<n>0</script></html-box>On', ''],
])('shows no half tag of the growing "%s"', (text, complete, tail) => {
  const { renderableContent, pendingText } = parseStreamingContent(text);
  expect([renderableContent, cleanPendingText(pendingText)]).toEqual([complete, tail]);
});
