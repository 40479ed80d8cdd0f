import useBubbleColors from './useBubbleColors';

const red = '#ff0000';

test.each([
  [
    'black',
    '#000000',
    red,
    ['#000000cc', '#000000b3', 'rgba(255, 255, 255, 0.8)', 'white', 'black', 'white'],
  ],
  ['white', '#FFFFFFCC', red, ['#ffffffe6', '#ffffffb3', 'rgba(0, 0, 0, 0.8)', 'black', 'white', 'black']],
  ["the character's own", '', red, ['#ff0000e6', '#ff0000b3', 'rgba(255, 255, 255, 0.8)', 'white', red, red]],
  [
    'none',
    '',
    null,
    [undefined, 'rgba(0, 0, 0, 0.7)', 'rgba(255, 255, 255, 0.8)', 'white', undefined, undefined],
  ],
])('%s', (_, chosen, own, expected) => {
  const colors = useBubbleColors(chosen, own);
  expect([
    colors.bubbleBgColor,
    colors.loadingBgColor,
    colors.textNormalColor,
    colors.textHighlightColor,
    colors.voiceColor,
    colors.voiceColorText,
  ]).toEqual(expected);
});
