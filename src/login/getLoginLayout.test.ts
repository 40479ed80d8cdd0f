import { getLoginLayout } from './getLoginLayout';

const onScreen = (
  windowHeight: number,
  keyboardHeight = 0,
  top = 0,
  bottom = 0,
  taken?: { form: number; footer: number },
) => getLoginLayout({ windowHeight, keyboardHeight }, { top, bottom }, taken);

test.each([
  [812, 0, 0, { logoSize: 156, formHeight: 248, bottomHeight: 120, containerBottom: 16, socialGap: 32 }],
  [896, 50, 34, { logoSize: 156, formHeight: 248, bottomHeight: 120, containerBottom: 42 }],
  [568, 0, 0, { logoSize: 148, formHeight: 214, bottomHeight: 112, socialGap: 27 }],
  [1200, 0, 0, { logoSize: 179, formHeight: 285, bottomHeight: 138 }],
])('a window %i high', (height, top, bottom, sizes) => {
  const layout = onScreen(height, 0, top, bottom);
  expect(layout).toMatchObject(sizes);
  const { topGap, logoSize, formGap, formHeight, bottomHeight, containerBottom } = layout;
  const all = top + topGap + logoSize + formGap + formHeight + bottomHeight + containerBottom;
  expect(height - all).toBeCloseTo(topGap);
});

test('the logo gives way to long terms', () => {
  const { topGap, logoSize, formGap, containerBottom } = onScreen(568, 0, 24, 48, { form: 238, footer: 146 });
  expect(24 + topGap + logoSize + formGap + 238 + 146 + containerBottom).toBeLessThan(568);
});

test('logo and form stand on the keyboard, and the logo shrinks where both do not fit', () => {
  expect(onScreen(812, 300)).toMatchObject({ topGap: 92, logoSize: 156, formGap: 16, bottomHeight: 0 });
  expect(onScreen(568, 240)).toMatchObject({ topGap: 8, logoSize: 92, formGap: 14, formHeight: 214 });
  expect(onScreen(812, 60)).toMatchObject({ typing: false, bottomHeight: 120 });
});
