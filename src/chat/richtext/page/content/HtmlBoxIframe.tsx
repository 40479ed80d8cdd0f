import { useEffect, useRef, useState } from 'react';
import { labels } from '#/chat/richtext/page/labels';
import { makeId } from '#/lib/makeId';
import { buildIframeHtml } from './buildIframeHtml';

const FIRST_HEIGHT = 50;

/** By content: a box that is scrolled away and back begins at its last height. */
const entries = new Map<string, { iframeId: string; html: string; height: number }>();

function getOrCreateEntry(content: string) {
  let entry = entries.get(content);
  if (!entry) {
    const iframeId = makeId(10);
    entry = { iframeId, html: buildIframeHtml(content, iframeId), height: FIRST_HEIGHT };
    entries.set(content, entry);
  }
  return entry;
}

/** A creator's own document. Its scripts run, and nothing that they say is heeded but its height. */
export function HtmlBoxIframe({ content }: { content: string }) {
  const entry = getOrCreateEntry(content);
  return <BoxFrame key={entry.iframeId} entry={entry} />;
}

function BoxFrame({ entry }: { entry: ReturnType<typeof getOrCreateEntry> }) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [height, setHeight] = useState(entry.height);

  useEffect(() => {
    let accepted = 0;
    const hear = ({ source, data }: MessageEvent) => {
      if (
        source !== frame.current?.contentWindow ||
        data?.type !== 'iframe-size' ||
        data.id !== entry.iframeId
      )
        return;
      if (!Number.isFinite(data.height) || data.height < 0 || Math.abs(data.height - accepted) <= 2) return;
      accepted = data.height;
      entry.height = accepted;
      setHeight(accepted);
    };
    window.addEventListener('message', hear);
    return () => window.removeEventListener('message', hear);
  }, [entry]);

  return (
    <iframe
      ref={frame}
      title={labels.box}
      sandbox="allow-scripts"
      // The page has no origin, and so no object addresses that a frame could load.
      srcDoc={entry.html}
      style={{ display: 'block', width: '100%', height, border: 'none', overflow: 'hidden' }}
    />
  );
}
