/*
 * Checks the analytics wrapper and the sign-in hook from outside, by the calls that arrive at the
 * module beneath them. A mocked module writes each call's method name and arguments into one
 * shared list, which is emptied before each test, and the tests compare that list with the
 * expected sequence. Order therefore counts as much as content.
 */
import { act, renderHook } from '@testing-library/react';
import { useUserStore } from '#/stores/useUserStore';
import { fetchABTestFromServer, sendEventForH5 } from './QtTracking';
import { useQtAuth } from './useQtAuth';

const mockCalls: unknown[][] = [];

// Jest lifts this call above the imports, and its factory may refer to an outer variable only when
// the name begins with `mock`.
jest.mock('#/platform/vendors/analyticsSdk', () => ({
  analyticsSdk: new Proxy(
    {},
    {
      // Every property name yields a recording function, so optional methods look present and the
      // wrapper's "not available" branches are not reached here.
      get:
        (_, method) =>
        (...args: unknown[]) => {
          mockCalls.push([method, ...args]);
          return Promise.resolve('from the service');
        },
    },
  ),
}));

beforeEach(() => {
  mockCalls.length = 0;
});

test('a user is identified once for each sign-in, and not before the session is restored', () => {
  const { setUser, setNickname } = useUserStore.getState();
  setUser({ user_id: 'A' });
  const { rerender } = renderHook(({ ready }) => useQtAuth(ready), { initialProps: { ready: false } });
  expect(mockCalls).toEqual([]);

  rerender({ ready: true });
  act(() => setNickname('Ada'));
  act(() => setUser(null));
  act(() => setUser({ user_id: 'B' }));
  // Sign-ins are shown by user id and other calls by method name. The nickname change between them
  // adds no entry.
  expect(mockCalls.map(([method, id]) => (method === 'profileSignIn' ? id : method))).toEqual([
    'A',
    'registerGlobalProperties',
    'profileSignOff',
    'B',
    'registerGlobalProperties',
  ]);
});

test.each([
  ['text', 'fetchABTestFromServerString'],
  [false, 'fetchABTestFromServerBool'],
  [1, 'fetchABTestFromServerNumber'],
  [{ a: 1 }, 'fetchABTestFromServerObject'],
  [['a list'], undefined],
  [null, undefined],
])('an A/B parameter with the default %j is looked up by its type', async (defaultValue, method) => {
  jest.spyOn(console, method ? 'log' : 'warn').mockImplementation(() => {});
  const value = await fetchABTestFromServer<unknown>('colour', defaultValue);
  expect(mockCalls).toEqual(method ? [[method, 'colour', defaultValue, 600]] : []);
  expect(value).toBe(method ? 'from the service' : defaultValue);
});

test('an event of a web page is passed on with its method; broken text is dropped', () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  // A fixed clock makes the expected `sid` exactly "5".
  jest.spyOn(Date, 'now').mockReturnValue(5);
  sendEventForH5('{"sdkArgs":{"id":"$$_page_start"}}');
  sendEventForH5('{"sdkArgs"');
  expect(mockCalls).toEqual([
    [
      'onEventForH5',
      '{"params":{"sdkArgs":{"id":"$$_page_start"}},"methodName":"sendPV","sid":"5","className":"Umeng4Aplus"}',
    ],
  ]);
});
