import type { ServerResponse } from 'node:http';

/** The pages that the app links to; their real text stands on the service's website. */
const titles: Record<string, string> = {
  '/community-guidelines': 'Community Guidelines',
  '/terms-of-service': 'Terms of Service',
  '/privacy-policy': 'Privacy Policy',
};

export const isLegalPage = (path: string): boolean => Object.hasOwn(titles, path);

export function answerLegalPage(path: string, response: ServerResponse): void {
  const title = titles[path];
  response.writeHead(200, { 'Content-Type': 'text/html; charset=utf-8' }).end(`<!DOCTYPE html>
<html lang="en">
  <meta name="viewport" content="width=device-width" />
  <title>${title} – Wexly</title>
  <body style="max-width: 40em; margin: 3em auto; padding: 0 1.5em; font: 1em/1.6 sans-serif; background: #34212a; color: #fffc">
    <h1>${title}</h1>
    <p>This copy of Wexly runs on your own machine, for development and for trying it out. Nothing that you
    write here leaves it, and there is nothing to agree to.</p>
  </body>
</html>
`);
}
