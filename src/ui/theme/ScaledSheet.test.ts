import { StyleSheet } from 'react-native';

function load(width: number): typeof import('./ScaledSheet') {
  jest.resetModules();
  jest.doMock('#/platform/drawing/appWindow', () => ({ getAppWindow: () => ({ width, height: 800 }) }));
  return require('./ScaledSheet');
}

test.each([
  [320, 13.653],
  [375, 16],
  [390, 16.64],
  [600, 20.8],
])('on a window %d wide, 16 points become %d', (width, expected) => {
  expect(load(width).s(16)).toBeCloseTo(expected, 3);
});

test('a sheet scales lengths at the top level of a style and nothing else', () => {
  const { ScaledSheet } = load(390);
  const sheet = ScaledSheet.create({
    box: {
      fontSize: 20,
      width: '100%',
      flex: 1,
      opacity: 0.4,
      aspectRatio: 0.5,
      transform: [{ translateY: 30 }],
    },
  });
  expect(StyleSheet.flatten(sheet.box)).toEqual({
    fontSize: 20.8,
    width: '100%',
    flex: 1,
    opacity: 0.4,
    aspectRatio: 0.5,
    transform: [{ translateY: 30 }],
  });
});
