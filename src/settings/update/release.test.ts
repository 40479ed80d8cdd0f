import { compareVersion, toRelease } from './release';

test('versions are compared by their first three numbers', () => {
  const newer = ['1.3.20', '1.4', '1.10.0', '2'];
  const others = ['1.3', '1.3.19', '1.3.19.1', '1.3.9', 'V1.4.0', '1.x.20', '0.9.99', ''];
  expect([...newer, ...others].filter((version) => compareVersion(version, '1.3.19'))).toEqual(newer);
  expect(compareVersion('2', '')).toBe(false);
});

test('what is malformed in the document counts as absent', () => {
  const content = [null, 'New', { subtitle: 'New', msg: 'A line' }, { subtitle: {}, msg: ['A line', {}] }];
  expect(toRelease({ android: { version: 2, title: {}, content } })).toEqual({
    strongVersion: '',
    version: '',
    latestVersion: '',
    title: '',
    content: [
      { subtitle: 'New', msg: [] },
      { subtitle: '', msg: ['A line'] },
    ],
  });
  expect(toRelease({ android: { content: 'New' } }).content).toEqual([]);
  expect(() => toRelease('<html>')).toThrow();
});
