import { readFile } from 'node:fs/promises';
import type { ServerResponse } from 'node:http';
import { join } from 'node:path';
import { findCharacter, findGame } from '../catalogue/catalogue';
import { mysteries } from './mysteries';

const files = new Map([
  ['/bridge.js', 'text/javascript'],
  ['/game.js', 'text/javascript'],
  ['/game.css', 'text/css'],
]);

const read = (name: string) => readFile(join(__dirname, 'page', name), 'utf8');

/** The games' own host: one page, filled with each game's cast and texts. Neither the app nor its API is here. */
export async function answerGameSite(path: string, response: ServerResponse): Promise<void> {
  const send = (type: string, body: string) =>
    void response.writeHead(200, { 'Content-Type': `${type}; charset=utf-8` }).end(body);
  const type = files.get(path);
  if (type) return send(type, await read(path));

  const id = path.replace('/play/', '');
  const mystery = mysteries.get(id);
  if (!mystery) return void response.writeHead(404).end();
  const suspects = Object.entries(mystery.suspects).map(([id, carries]) => ({
    id,
    carries,
    name: findCharacter(id)!.name,
  }));
  const texts = JSON.stringify({ ...mystery, id, title: findGame(id)!.name, suspects }).replaceAll(
    '<',
    '\\u003c',
  );
  send(
    'text/html',
    (await read('index.html')).replace('{}', () => texts),
  );
}
