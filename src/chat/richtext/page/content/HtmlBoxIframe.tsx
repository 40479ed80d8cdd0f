import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { labels } from '#/chat/richtext/page/labels';
import { guardTyping } from '#/lib/guardTyping';
import { makeId } from '#/lib/makeId';
import { buildIframeHtml, GREATEST_HEIGHT } from './buildIframeHtml';
import { isChatSeen, keepInPlace } from './keepInPlace';

const FIRST_HEIGHT = 50;

/** The app asks for it after a page that didn't stand: one script without end, and the next wouldn't either. */
const startClosed = document.documentElement.dataset.boxes === 'closed';

interface Entry {
  iframeId: string;
  html: string;
  height: number;
  isThief?: boolean;
  isOpen?: boolean;
}

/** By content: a box that is scrolled away and back begins at its last height. */
const entries = new Map<string, Entry>();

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
  return startClosed ? (
    <ClosedBox key={entry.iframeId} entry={entry} />
  ) : (
    <BoxFrame key={entry.iframeId} entry={entry} />
  );
}

function ClosedBox({ entry }: { entry: Entry }) {
  const [isOpen, setIsOpen] = useState(entry.isOpen);
  if (isOpen) return <BoxFrame entry={entry} />;
  const open = () => {
    entry.isOpen = true;
    setIsOpen(true);
  };
  return (
    <button type="button" className="closed-box" onClick={open}>
      {labels.box}
    </button>
  );
}

function BoxFrame({ entry }: { entry: Entry }) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [height, setHeight] = useState(entry.height);
  const [isThief, setIsThief] = useState(entry.isThief);

  useLayoutEffect(() => {
    if (frame.current) keepInPlace(frame.current);
  }, []);

  useEffect(() => {
    if (!frame.current) return;
    const takeOut = () => {
      entry.isThief = true;
      setIsThief(true);
    };
    const stopGuarding = guardTyping(frame.current, takeOut);
    const look = () => {
      if (document.activeElement === frame.current && !isChatSeen()) takeOut();
    };
    window.addEventListener('blur', look);
    return () => {
      stopGuarding();
      window.removeEventListener('blur', look);
    };
  }, [entry]);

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
      entry.height = Math.min(accepted, GREATEST_HEIGHT);
      setHeight(entry.height);
    };
    window.addEventListener('message', hear);
    return () => window.removeEventListener('message', hear);
  }, [entry]);

  // It may have stolen the focus just to read along, and would try again.
  if (isThief) return null;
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
