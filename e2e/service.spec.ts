import { request } from 'node:http';
import { parseBody } from '../local-service/server/parseBody';
import { ODALYS, STORY } from './steps/chatSteps';
import { ASTER } from './steps/htmlChatSteps';
import { expect, test } from './support/fixtures';

const statusOf = (origin: string, path: string, headers = {}) =>
  new Promise((resolve, reject) => {
    request(origin, { path, method: 'POST', headers }, (reply) => resolve(reply.resume().statusCode))
      .on('error', reject)
      .end('{"email":"guest@wexly.test"}');
  });

test('the controls answer no other site, and a malformed address is refused', async ({ service }) => {
  const { origin } = service;
  expect(await statusOf(origin, '/control/sign_in', { origin })).toBe(200);
  for (const foreign of [{ origin: 'https://other.test' }, { origin: 'null' }, { host: 'other.test' }]) {
    expect(await statusOf(origin, '/control/sign_in', foreign)).toBe(403);
  }
  for (const path of ['/%ZZ', '//', '/media/%00']) expect(await statusOf(origin, path)).toBe(400);
});

test('a clock that is set holds for the service and for its page', async ({ page, service }) => {
  await service.control('clock', { now: '2031-04-05T12:00:00Z' });
  await page.goto('/');
  const { server_time } = await service.call<{ server_time: number }>(
    '/recommend_report/tracking/server_time',
  );
  const inPage = await page.evaluate(() => [Date.now(), Date.parse(new Date().toISOString())]);
  for (const time of [server_time * 1000, ...inPage])
    expect(new Date(time).toISOString()).toMatch(/^2031-04-05T12/);
  expect(await page.evaluate(() => new Date(0).getTime())).toBe(0);
  await expect(service.control('clock', { now: 'spring' })).rejects.toThrow('is no date');
});

test('a shared link leads to the character or the story', async ({ page }) => {
  const story = `/chat/detail?characterId=${STORY}&isStory=true`;
  for (const [path, chat] of [
    [`/chat/${ODALYS}`, `/chat/detail?characterId=${ODALYS}`],
    [`/custom-chat/${ASTER}`, `/chat/detail?characterId=${ASTER}`],
    [`/chat/story${STORY}`, story],
    [`/en/chat/${STORY}`, story],
  ] as const) {
    await page.goto(`${path}?from_share=true`);
    await expect(page.getByRole('link', { name: 'Chat in the app' })).toHaveAttribute('href', chat);
  }
});

test('a form keeps the bytes of its files and every value of a repeated field', async () => {
  const part = (name: string, more = '') =>
    `--boundary\r\nContent-Disposition: form-data; name="${name}"${more}\r\n\r\n`;
  const bytes = [0x47, 0xff, 0x00, 0x0d, 0x0a, 0x2d, 0x2d, 0xfe];
  const body = await parseBody(
    'multipart/form-data; boundary=boundary',
    Buffer.concat([
      Buffer.from(`${part('tag')}é\r\n${part('tag')}b\r\n${part('file', '; filename="a.gif"')}`),
      Buffer.from(bytes),
      Buffer.from('\r\n--boundary--\r\n'),
    ]),
  );
  expect(body.tag).toEqual(['é', 'b']);
  expect([...new Uint8Array(await (body.file as File).arrayBuffer())]).toEqual(bytes);
});
