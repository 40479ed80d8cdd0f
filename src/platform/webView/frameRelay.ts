import { scriptLiteral } from './addresses';
import type { FramedPage, FrameRelay } from './types';

const FRAME_ID = 'wexly-simulator-frame';

const attribute = (text: string) => text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);

const buildIframeShellHtml = ({ url, origin, protocol }: FramedPage) => `<!DOCTYPE html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no, viewport-fit=cover">
<style>
  html, body, iframe { display: block; width: 100%; height: 100%; margin: 0; border: 0; overflow: hidden; background: #000 }
</style>
<script>
  addEventListener('message', function (event) {
    var frame = document.getElementById('${FRAME_ID}');
    var page = frame && frame.contentWindow;
    var data = event.data;
    if (!page || !data || data.protocol !== ${scriptLiteral(protocol)}) return;
    if (event.source === window) page.postMessage(data, ${scriptLiteral(origin)});
    else if (event.source === page && window.ReactNativeWebView) {
      ReactNativeWebView.postMessage(JSON.stringify({ __wexlyBridge: true, origin: event.origin, data: data }));
    }
  });
</script>
<iframe id="${FRAME_ID}" src="${attribute(url)}" allow="clipboard-read; clipboard-write"></iframe>
</html>`;

/** A stranger's page that speaks to its parent window. That parent is a shell of ours, on the page's origin. */
export const frameRelay = (page: FramedPage): FrameRelay | undefined => ({
  source: { html: buildIframeShellHtml(page), baseUrl: page.origin },
  // Every frame of every origin has the channel to the app, and can write an envelope that claims anything.
  envelopeOf: ({ data, origin }) => (origin === page.origin ? data : undefined),
});
