/*
 * Runs the origin check over a table of addresses, with the service's own origin handed in for
 * each row.
 */
import { websiteOrigin } from '#/net/website';
import { allowedOriginOf } from './allowedOriginOf';

// The first row shows that the port is kept while path and query go.
test.each([
  ['https://game.test:8/a?b', 'https://api.test', 'https://game.test:8'],
  ['http://game.test/', 'https://api.test', undefined],
  ['http://game.test/', 'http://localhost', 'http://game.test'],
  [`${websiteOrigin}/world/1`, 'http://localhost', undefined],
  ['javascript:alert(1)', 'http://localhost', undefined],
  ['data:text/html,x', 'http://localhost', undefined],
  ['', 'http://localhost', undefined],
])('%s beside the service %s', (address, service, origin) => {
  expect(allowedOriginOf(address, service)).toBe(origin);
});
