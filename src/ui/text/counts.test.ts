import {
  formatBytes,
  formatCount,
  formatCountMaxFourDigits,
  formatLargeNumber,
  formatNumber,
} from './counts';

test.each([
  [999, '999', '999', '999'],
  [1000, '1,000', '1.0k', '1K'],
  [1999, '1,999', '2.0k', '1.9K'],
  [9999, '9,999', '10.0k', '9.9K'],
  [10000, '10.0K', '10.0k', '10K'],
  [999999, '1000.0K', '1000.0k', '999.9K'],
  [1000000, '1.0M', '1.0m', '1M'],
  [1e12, '1000000.0M', '1.0t', '1000B'],
  [-1500, '-1,500', '-1500', '-1.5K'],
])('%d', (value, number, count, large) => {
  expect([formatNumber(value), formatCount(value), formatLargeNumber(value)]).toEqual([number, count, large]);
});

test.each([
  [9999, '9999'],
  [9999.5, '10000'],
  [10000, '10K'],
  [12345, '12.35K'],
  [123456, '123.5K'],
  [1000000, '1000K'],
  [1234567, '1235K'],
  [9999499, '9999K'],
  [9999500, '10M'],
  [123456789, '123.5M'],
  [1e12, '1000B'],
  [1e16, '10000T'],
  [-12345, '-12.35K'],
])('%d in four digits is %s', (value, text) => {
  expect(formatCountMaxFourDigits(value)).toBe(text);
});

test('a device has one mark before all decimals', () => {
  jest.spyOn(navigator, 'language', 'get').mockReturnValue('de-DE');
  expect([9474, 27_300].map(formatNumber)).toEqual(['9.474', '27,3K']);
  expect([formatCount(27_300), formatCountMaxFourDigits(12_345), formatLargeNumber(1999)]).toEqual([
    '27,3k',
    '12,35K',
    '1,9K',
  ]);
  jest.restoreAllMocks();
});

test('what is not a number counts as 0', () => {
  for (const format of [formatNumber, formatCount, formatCountMaxFourDigits]) {
    expect([undefined, null, Number.NaN].map(format)).toEqual(['0', '0', '0']);
  }
});

test.each([
  [0, '0 B'],
  [1023, '1023 B'],
  [1536, '1.5 KB'],
  [1048575, '1024 KB'],
  [1048576, '1 MB'],
  [3.5 * 1024 ** 3, '3.5 GB'],
])('%d bytes are %s', (bytes, text) => {
  expect(formatBytes(bytes)).toBe(text);
});
