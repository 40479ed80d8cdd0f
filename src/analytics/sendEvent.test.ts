import { sendEvent } from './sendEvent';

const mockCalls: unknown[][] = [];

jest.mock('#/platform/vendors/analyticsSdk', () => ({
  analyticsSdk: new Proxy(
    {},
    {
      get:
        (_, method) =>
        (...args: unknown[]) =>
          mockCalls.push([method, ...args]),
    },
  ),
}));

test('the form of the call follows what is given; dropped events go nowhere', () => {
  sendEvent('a');
  sendEvent('b', {});
  sendEvent('c', undefined, 'Home');
  sendEvent('d', { n: 1 }, 'Home');
  sendEvent('character_page_exposure', { n: 1 });

  expect(mockCalls).toEqual([
    ['onEvent', 'a'],
    ['onEventWithParams', 'b', {}],
    ['onEventWithPageName', 'c', 'Home'],
    ['onEventWithParamsAndPageName', 'd', { n: 1 }, 'Home'],
  ]);
});
