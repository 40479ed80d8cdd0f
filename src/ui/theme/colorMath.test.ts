import { brighten, darken, hexToRgb, hexToRgba, isBlackColor, isWhiteColor } from './colorMath';

test('white and black are told in any notation', () => {
  expect(['white', ' #FFFFFF80 ', '#fff', 'rgba(255, 255, 255, 0.2)'].map(isWhiteColor)).not.toContain(false);
  expect(['#fefefe', '', undefined, 'no colour'].map(isWhiteColor)).not.toContain(true);
  expect(['black', '#000', 'rgba(0, 0, 0, 0.5)'].map(isBlackColor)).not.toContain(false);
  expect(['#010101', '', null, 'no colour'].map(isBlackColor)).not.toContain(true);
});

test('hex text gives red, green and blue', () => {
  expect([hexToRgb('#abc'), hexToRgb('34212A'), hexToRgb('')]).toEqual([
    [170, 187, 204],
    [52, 33, 42],
    [0, 0, 0],
  ]);
});

test('a colour gets another alpha', () => {
  expect(hexToRgba('#34212A')).toBe('#34212a');
  expect(hexToRgba('rgb(52, 33, 42)', 0.8)).toBe('#34212acc');
  expect([hexToRgba(''), hexToRgba('transparent', 0.5)]).toEqual(['transparent', 'transparent']);
});

test('colours grow lighter and darker, and stop at white and black', () => {
  const light = (color: string) => hexToRgb(color).reduce((sum, part) => sum + part);
  expect(light(brighten('#9C4844'))).toBeGreaterThan(light(brighten('#9C4844', 1)));
  expect(light(darken('#9C4844'))).toBeLessThan(light('#9C4844'));
  expect([brighten('white'), darken('black'), brighten(undefined)]).toEqual([
    '#ffffff',
    '#000000',
    'transparent',
  ]);
});
