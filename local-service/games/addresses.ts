/** Games are strangers' code, and never share a host name with the app: cookies ignore ports. */
import type { IncomingMessage } from 'node:http';
import type { Game } from '../catalogue/types';
import { settings } from '../settings';
import { mysteries } from './mysteries';

const GAMES_HOST = 'games.localhost';

export function publishedUrl({ id }: Game, serviceOrigin: string): string {
  if (!mysteries.has(id)) return '';
  const url = new URL(`/play/${id}`, serviceOrigin);
  if (settings.gamesPort) url.port = String(settings.gamesPort);
  if (!settings.gamesPort) url.hostname = GAMES_HOST;
  else if (url.hostname === 'localhost') url.hostname = '127.0.0.1';
  return url.href;
}

export const isForGames = ({ headers, socket }: IncomingMessage): boolean =>
  headers.host?.split(':')[0] === GAMES_HOST ||
  (!!settings.gamesPort && socket.localPort === settings.gamesPort);
