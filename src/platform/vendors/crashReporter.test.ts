const mockSentry = { setUser: jest.fn(), captureException: jest.fn(), wrap: jest.fn() };
const mockLoaded = jest.fn();
const mockValues = { sentryDsn: '' };

jest.mock('#/platform/device/appInfo', () => ({ buildValues: mockValues }));
jest.mock('./sentry', () => {
  mockLoaded();
  return mockSentry;
});

const Root = () => null;

function load(dsn: string): typeof import('./crashReporter') {
  mockValues.sentryDsn = dsn;
  let module!: typeof import('./crashReporter');
  jest.isolateModules(() => {
    module = require('./crashReporter');
  });
  return module;
}

const settle = () => new Promise((resolve) => setTimeout(resolve));

test('without a destination the package is not loaded and the root stays as it is', async () => {
  const { crashReporter } = load('');
  expect(crashReporter.wrap(Root)).toBe(Root);
  crashReporter.captureException(new Error('lost'));
  await settle();
  expect(mockLoaded).not.toHaveBeenCalled();
});

test('what is reported while the package loads is sent once it is there', async () => {
  const { crashReporter } = load('https://key@reports.test/1');
  const early = new Error('early');
  crashReporter.setUser({ id: '7' });
  crashReporter.captureException(early, { tags: { way: 'email' } });
  expect(mockSentry.captureException).not.toHaveBeenCalled();
  await settle();
  expect(mockSentry.setUser).toHaveBeenCalledWith({ id: '7' });
  expect(mockSentry.captureException).toHaveBeenCalledWith(early, { tags: { way: 'email' } });
});
