import type { IncomingMessage, ServerResponse } from 'node:http';
import { buffer } from 'node:stream/consumers';
import { withShiftedDate } from '../clock';
import { parseBody } from './parseBody';

/** A request for a page that is neither the app nor its API. */
export interface Visit {
  method: string;
  /** The last part of the path. */
  name: string;
  query: URLSearchParams;
  /** What a form has posted. */
  body: Record<string, unknown>;
  origin: string;
}

/** A page of HTML, or whatever else a `Response` can say. */
type Page = (visit: Visit) => string | Response | Promise<string | Response>;

const pages = new Map<string, Page>();

/** Plain pages by their path, whose last part may be "*" for an id. They stand before the app's own addresses. */
export function addPages(added: Record<`/${string}`, Page>): void {
  for (const [path, page] of Object.entries(added)) pages.set(path, page);
}

const pageAt = (path: string) => pages.get(path) ?? pages.get(path.replace(/[^/]*\d$/, '*'));

export const isPage = (path: string): boolean => !!pageAt(path);

export async function answerPage(
  url: URL,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  const page = await pageAt(url.pathname)!({
    name: url.pathname.split('/').at(-1)!,
    method: request.method ?? 'GET',
    query: url.searchParams,
    body: await parseBody(request.headers['content-type'], await buffer(request)),
    origin: `http://${request.headers.host}`,
  });
  if (typeof page === 'string') {
    response.writeHead(200, { 'Content-Type': 'text/html; charset=utf-8' }).end(withShiftedDate(page));
  } else {
    response
      .writeHead(page.status, Object.fromEntries(page.headers))
      .end(Buffer.from(await page.arrayBuffer()));
  }
}

export const escapeHtml = (text: unknown): string =>
  String(text).replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** A page in the app's colours. The title is text, the content HTML. */
export const plainPage = (title: string, content: string): string => `<!DOCTYPE html>
<html lang="en">
  <meta name="viewport" content="width=device-width" />
  <title>${escapeHtml(title)} – Wexly</title>
  <body style="max-width: 40em; margin: 3em auto; padding: 0 1.5em; font: 1em/1.6 sans-serif; background: #34212a; color: #fffc">
    <h1>${escapeHtml(title)}</h1>
    ${content}
  </body>
</html>
`;
