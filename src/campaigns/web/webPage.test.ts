import { useUserStore } from '#/stores/useUserStore';
import {
  getMayBallNativeChatTarget,
  getMayBallWebViewUrl,
  normalizeMayBallLandingUrl,
  openMayBallWebView,
} from './mayBallLinks';
import { linkInterceptor, otherOriginsScript, sessionScript } from './pageScripts';
import { mayBeHandedSession } from './trustedHosts';

jest.mock('#/net/website', () => ({ websiteOrigin: 'http://localhost' }));
jest.mock('#/platform/device/appInfo', () => ({ buildValues: { webDomain: 'Wexly.test' } }));

const run = (script: string) => new Function(script)();

test.each([
  ['http://localhost/event', true],
  ['https://WWW.wexly.test/', true],
  ['http://wexly.test/', false],
  ['https://wexly.test:8443/', false],
  ['https://wexly.test.other.test/', false],
  ['https://wexly.test@other.test/', false],
  ['//other.test/', false],
  ['javascript://wexly.test/%0aalert(1)', false],
])('the session goes to %s: %s', (address, expected) => {
  expect(mayBeHandedSession(address)).toBe(expected);
});

test.each([
  ['fr', '/may-ball/?x=1', 'http://localhost/fr/may-ball?x=1&t='],
  ['en', '/may-ball?t=1', 'http://localhost/may-ball?t='],
  ['fr', 'https://wexly.test/de/may-ball', 'https://wexly.test/de/may-ball?t='],
])('in %s the ball at %s opens as %s', (languageCode, address, expected) => {
  useUserStore.setState({ languageCode });
  const navigate = jest.fn();
  openMayBallWebView({ navigate }, address);
  expect(navigate.mock.calls[0][1].url.replace(/\d{13}$/, '')).toBe(expected);
});

test("other addresses are not the ball's, but can be led to it", () => {
  const others = ['', '/events', 'https://other.test/may-ball', 'ftp://wexly.test/may-ball'];
  expect(others.filter(getMayBallWebViewUrl)).toEqual([]);
  expect(normalizeMayBallLandingUrl('https://other.test/events?x=1')).toBe('https://other.test/may-ball?x=1');
});

test.each([
  ['/pt-BR/chat/a%20b?may_ball_guide=polaroid', { characterId: 'a b', mayBallGuide: 'polaroid' }],
  ['/chat/7?may_ball_guide=other', { characterId: '7' }],
  ['/chat/story7', null],
  ['/chat/%ZZ', null],
  ['https://other.test/chat/7', null],
])('the link %s leads to the chat %j', (address, target) => {
  expect(getMayBallNativeChatTarget(address)).toEqual(target);
});

test('the session goes with the user, with the next page, and on each further origin of the service', () => {
  const token = `"');</script>`;
  const kept = () => [localStorage.getItem('/token'), document.cookie];
  const given = [token, `auth_token=${encodeURIComponent(token)}`];
  useUserStore.setState({ userId: '1' });
  for (const leave of [
    () => useUserStore.setState({ userId: null }),
    () => run(sessionScript(null)),
    () => run(otherOriginsScript('https://wexly.test')),
  ]) {
    run(sessionScript(token));
    run(otherOriginsScript(location.origin));
    expect(kept()).toEqual(given);
    leave();
    expect(kept()).toEqual([null, '']);
  }
});

test('a page hands a link over once, and keeps those that are its own', () => {
  const postMessage = jest.fn();
  Object.assign(window, { ReactNativeWebView: { postMessage } });
  run(linkInterceptor);
  document.body.innerHTML = '<a href="/fr/chat/7"><b>Dance</b></a>';
  document.querySelector('b')!.click();
  for (const link of ['/chat/story7', '/fr/chat/7', '/profile/8']) history.pushState(null, '', link);
  expect(location.pathname).toBe('/chat/story7');
  expect(postMessage.mock.calls.map(([text]) => JSON.parse(text))).toEqual([
    { type: 'may_ball_native_chat', url: 'http://localhost/fr/chat/7' },
    { type: 'may_ball_native_profile', url: 'http://localhost/profile/8' },
  ]);
});
