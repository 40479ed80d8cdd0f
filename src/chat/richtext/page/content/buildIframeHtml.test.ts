import { buildIframeHtml } from './buildIframeHtml';

test.each([
  ['<p>Words</p>', true],
  ['<p style="padding:0">Words</p>', false],
  ['<table bgcolor="white"><td>Words</table>', false],
  ['<script src="a.js"></script><p class="card">Words</p>', false],
])('%s gets the look of the text around it: %s', (content, isDressed) => {
  expect(buildIframeHtml(content, 'id').includes('color: white')).toBe(isDressed);
});
