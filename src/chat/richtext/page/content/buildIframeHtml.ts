import { fixHeights, SCREEN_HEIGHT } from './fixHeights';

/** A box with more to show scrolls. */
export const GREATEST_HEIGHT = 6000;

/** Whatever may give a box a look of its own. Its text may count on being black, as on any other page. */
const LOOK = /style|color|background|<(?:script|link|img|picture|svg|video|canvas)/i;

/** A box without one is read like the text around it. */
const TEXT_LOOK = `
body { contain: paint; padding: 10px 14px; border-radius: 12px; background: rgba(0, 0, 0, 0.7); color: white; font: 15px/1.5 system-ui, sans-serif; }
a { color: #f4a294; }`;

/** Its scripts measure the screen, not the frame, and move the focus only after a touch. */
const HEAD_SCRIPT = `<script>
innerHeight = ${SCREEN_HEIGHT};
{
  const { focus } = HTMLElement.prototype;
  HTMLElement.prototype.focus = function (options) { if (navigator.userActivation.isActive) focus.call(this, options); };
}
</script>`;

/** A box as a document: it reports its height, and its links lead nowhere but to its own parts. */
export const buildIframeHtml = (content: string, iframeId: string): string => `<!doctype html>
<html><head><meta charset="UTF-8">${HEAD_SCRIPT}<style>
html, body { margin: 0; padding: 0; box-sizing: border-box; background: transparent; overflow-y: hidden; }
body { display: flow-root; }${LOOK.test(content) ? '' : TEXT_LOOK}
</style></head><body>${fixHeights(content)}<script>(() => {
  let timer;
  let reported = 0;
  const report = () => {
    document.documentElement.style.height = document.body.style.height = 'auto';
    const height = Math.ceil(document.body.getBoundingClientRect().height);
    document.documentElement.style.overflowY = height > ${GREATEST_HEIGHT} ? 'auto' : '';
    document.body.style.overflowY = height > ${GREATEST_HEIGHT} ? 'visible' : '';
    if (Math.abs(height - reported) <= 2) return;
    reported = height;
    parent.postMessage({ type: 'iframe-size', height, width: document.body.scrollWidth, id: '${iframeId}' }, '*');
  };
  const request = () => {
    clearTimeout(timer);
    timer = setTimeout(report, 150);
  };
  setTimeout(request, 50);
  setTimeout(request, 500);
  new ResizeObserver(() => requestAnimationFrame(request)).observe(document.body);
  for (const image of document.images) image.addEventListener('load', request);
  addEventListener('load', () => setTimeout(request, 100));
  addEventListener('click', (event) => {
    const link = event.target.closest?.('a[href]');
    if (!link || event.defaultPrevented || link.protocol === 'javascript:') return;
    event.preventDefault();
    if (link.getAttribute('href').startsWith('#') && link.hash) location.replace('about:srcdoc' + link.hash);
  });
})()</script></body></html>`;
