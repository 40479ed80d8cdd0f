import { fixHeights } from './fixHeights';

test.each([
  ['height:calc(50vh - 1.5dvh/2)', 'height:calc(384px - 11.52px/2)'],
  ['src="/wide/100vh.png"', 'src="/wide/100vh.png"'],
  ['src="data:image/png;base64,iVBOR+8vH/5VB/w0="', 'src="data:image/png;base64,iVBOR+8vH/5VB/w0="'],
])('%s becomes %s', (text, fixed) => {
  expect(fixHeights(text)).toBe(fixed);
});
