import { transformImage, transformImageAuto } from './transformImage';

jest.mock('#/platform/device/appInfo', () => ({ buildValues: { mediaDomain: 'wexly.test' } }));
jest.mock('#/platform/device/serviceOrigin', () => ({ serviceOrigin: 'http://localhost:8090' }));

test.each([
  [
    'https://img.wexly.test/a.png?v=2',
    'https://img.wexly.test/cdn-cgi/image/width=400,quality=90,f=auto/a.png?v=2',
  ],
  // The domain itself, other hosts, videos, and what was rewritten before.
  ['https://wexly.test/a.png', undefined],
  ['http://localhost:8090/media/1.png', undefined],
  ['https://imgXwexly.test/a.png', undefined],
  ['https://elsewhere.test/a.png', undefined],
  ['https://img.wexly.test/a.MP4?v=2', undefined],
  ['https://img.wexly.test/cdn-cgi/image/f=auto/a.png', undefined],
  ['', undefined],
])('the address %s', (address, rewritten = address) => {
  expect(transformImage(address)).toBe(rewritten);
});

test('asks for a size, for the original size, or for a format alone', () => {
  const address = 'https://img.wexly.test/a.png';
  const withOptions = (options: string) => `https://img.wexly.test/cdn-cgi/image/${options}/a.png`;
  expect(transformImage(address, 120, 75)).toBe(withOptions('width=120,quality=75,f=auto'));
  expect(transformImage(address, 0, 75)).toBe(withOptions('quality=75,f=auto'));
  expect(transformImageAuto(address)).toBe(withOptions('f=auto'));
});

test('without a media domain the host of the API serves the pictures', () => {
  jest.resetModules();
  jest.doMock('#/platform/device/appInfo', () => ({ buildValues: {} }));
  const media: typeof import('./transformImage') = require('./transformImage');
  expect(media.transformImageAuto('http://localhost:8090/media/1.png')).toBe(
    'http://localhost:8090/cdn-cgi/image/f=auto/media/1.png',
  );
});
