import { createReadStream } from 'node:fs';
import { readFile, stat } from 'node:fs/promises';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join, normalize } from 'node:path';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';
import { answerControl } from './control';
import { type Call, EventStream, pause, Refusal } from './endpoint';
import { endpoints } from './endpoints';
import { type Fault, takeFault } from './faults';
import { passGate } from './gates';
import { answerLegalPage, isLegalPage } from './legalPages';
import { answerMedia, isMedia } from './media';
import { settings } from './settings';
import { userOfToken } from './tokens';

const API = '/api/v1';

const contentTypes: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
  '.woff2': 'font/woff2',
  '.wasm': 'application/wasm',
  '.mp3': 'audio/mpeg',
  '.mp4': 'video/mp4',
};

export async function readBody(request: IncomingMessage): Promise<Buffer> {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk as Buffer);
  return Buffer.concat(chunks);
}

/** JSON bodies as objects; a multipart form as a record of its text fields. */
function parseBody(type: string, body: Buffer): unknown {
  if (body.length === 0) return {};
  if (!type.startsWith('multipart/form-data')) return JSON.parse(body.toString());
  const fields: Record<string, string> = {};
  for (const match of body.toString().matchAll(/name="([^"]+)"\r\n(?:[^\r\n]+\r\n)*\r\n([\s\S]*?)\r\n--/g)) {
    fields[match[1]!] = match[2]!;
  }
  return fields;
}

function sendJson(response: ServerResponse, status: number, value: unknown): void {
  response.writeHead(status, { 'Content-Type': 'application/json' }).end(JSON.stringify(value));
}

async function sendStream(
  path: string,
  response: ServerResponse,
  stream: EventStream,
  fault?: Fault,
): Promise<void> {
  response.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-cache' });
  response.flushHeaders();
  let sent = 0;
  for await (const frame of stream.frames) {
    await passGate(path, sent);
    if (response.destroyed) return;
    if (sent === fault?.cutAfter) return void response.destroy();
    if (sent === fault?.endAfter) break;
    const text = JSON.stringify(frame);
    response.write(`data: ${sent === fault?.garbleFrame ? text.slice(0, text.length / 2) : text}\n\n`);
    sent += 1;
  }
  response.end();
}

async function answerApi(path: string, request: IncomingMessage, response: ServerResponse): Promise<void> {
  const raw = await readBody(request);
  await passGate(path, 'arrival');
  const fault = takeFault(path);
  if (fault?.delayMs) await pause(fault.delayMs);
  if (fault?.drop) return void response.destroy();
  if (fault?.status) return void response.writeHead(fault.status).end();
  if (fault?.code) {
    return sendJson(response, 200, { code: fault.code, msg: fault.msg ?? '', data: fault.data ?? null });
  }

  const endpoint = Object.hasOwn(endpoints, path) ? endpoints[path as `/${string}`] : undefined;
  if (!endpoint) {
    console.warn(`No such endpoint: ${path}`);
    return sendJson(response, 404, { code: 404, msg: 'Not found', data: null });
  }
  const token = request.headers.token;
  const user = typeof token === 'string' ? userOfToken(token) : undefined;
  if (!user && (endpoint.needsUser || token)) {
    return sendJson(response, 401, { code: 401, msg: 'Authentication is invalid', data: null });
  }

  const hangUp = new AbortController();
  response.on('close', () => hangUp.abort());
  try {
    const call: Call = {
      body: parseBody(request.headers['content-type'] ?? '', raw),
      user,
      headers: request.headers,
      origin: `http://${request.headers.host}`,
      signal: hangUp.signal,
    };
    const data = await endpoint.answer(call);
    await passGate(path, 'answer');
    if (fault?.dropAnswer) {
      if (data instanceof EventStream) for await (const _frame of data.frames);
      // Without a first byte a browser would repeat the call by itself.
      response.writeHead(200).write(' ', () => response.destroy());
    } else if (data instanceof EventStream) await sendStream(path, response, data, fault);
    else sendJson(response, 200, { code: 0, msg: 'success', data: data ?? null });
  } catch (error) {
    if (error instanceof Refusal) {
      return sendJson(response, 200, { code: error.code, msg: error.message, data: error.data });
    }
    console.error(`${path} failed:`, error);
    if (response.headersSent) response.destroy();
    else sendJson(response, 500, { code: 3, msg: 'Internal error', data: null });
  }
}

const compressed = new Map<string, Buffer>();

/** Files of the built app; an address without a file is a screen, and the app finds it itself. */
async function answerApp(path: string, request: IncomingMessage, response: ServerResponse): Promise<void> {
  const folder = settings.appFolder;
  if (!folder) return void response.writeHead(404).end('The app is not built.');
  let file = join(folder, normalize(decodeURIComponent(path)));
  const found = file.startsWith(join(folder, '/')) && (await stat(file).catch(() => undefined))?.isFile();
  if (!found) {
    if (extname(path)) return void response.writeHead(404).end();
    file = join(folder, 'index.html');
  }
  const type = contentTypes[extname(file)] ?? 'application/octet-stream';
  const headers: Record<string, string> = {
    'Content-Type': type,
    'Cache-Control': /[-.][0-9a-f]{32}\./.test(file) ? 'public, max-age=31536000, immutable' : 'no-cache',
  };
  const packs = /^(text|application\/(json|wasm)|image\/svg)/.test(type);
  if (!packs || !/\bgzip\b/.test(String(request.headers['accept-encoding']))) {
    createReadStream(file).pipe(response.writeHead(200, headers));
    return;
  }
  const { mtimeMs } = await stat(file);
  const key = `${file} ${mtimeMs}`;
  let body = compressed.get(key);
  if (!body) {
    body = await promisify(gzip)(await readFile(file));
    compressed.set(key, body);
  }
  response.writeHead(200, { ...headers, 'Content-Encoding': 'gzip' }).end(body);
}

async function answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
  const { pathname } = new URL(request.url ?? '/', 'http://localhost');
  if (settings.devOrigin && request.headers.origin === settings.devOrigin) {
    response.setHeader('Access-Control-Allow-Origin', settings.devOrigin);
    response.setHeader(
      'Access-Control-Allow-Headers',
      request.headers['access-control-request-headers'] ?? '*',
    );
    response.setHeader('Access-Control-Allow-Methods', 'GET, POST, PUT');
    if (request.method === 'OPTIONS') return void response.writeHead(204).end();
  }
  if (pathname.startsWith(`${API}/`)) return answerApi(pathname.slice(API.length), request, response);
  if (isMedia(pathname)) return answerMedia(pathname, request, response);
  if (pathname.startsWith('/control/')) return answerControl(pathname, request, response);
  if (isLegalPage(pathname)) return answerLegalPage(pathname, response);
  return answerApp(pathname, request, response);
}

/** Starts listening; gives the address. */
export function startServer(): Promise<string> {
  const server = createServer((request, response) => {
    answer(request, response).catch((error) => {
      console.error(`${request.url} failed:`, error);
      response.destroy();
    });
  });
  return new Promise((resolve, reject) => {
    server.once('error', reject);
    server.listen(settings.port, () => {
      resolve(`http://localhost:${(server.address() as AddressInfo).port}`);
    });
  });
}
