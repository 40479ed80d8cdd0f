import '#/chat/richtext/page/styles/profileBlock.css';
import { useEffect, useRef } from 'react';
import { fixHeights } from '#/chat/richtext/page/content/fixHeights';
import { MessageContentRenderer } from '#/chat/richtext/page/content/MessageContentRenderer';
import { useGlobalCss } from '#/chat/richtext/page/content/pageStyles';
import { tell } from '#/chat/richtext/page/host';
import { showPage } from '#/chat/richtext/page/showPage';
import type { ProfileBlockData } from '#/chat/richtext/protocol';

function ProfileBlock({ blockId, globalCss, content, ...names }: ProfileBlockData) {
  const block = useRef<HTMLDivElement>(null);
  useGlobalCss(fixHeights(globalCss ?? ''));
  useEffect(() => {
    const report = () => {
      const height = Math.ceil(block.current?.getBoundingClientRect().height ?? 0);
      tell({ type: 'WEXLY_PROFILE_HTML_HEIGHT', blockId, height });
    };
    // A page that is out of sight is not drawn, and so told of no size.
    report();
    const observer = new ResizeObserver(report);
    observer.observe(block.current!);
    return () => observer.disconnect();
  }, [blockId]);
  return (
    <div ref={block} className="profile-block">
      <MessageContentRenderer {...names} content={fixHeights(content)} msgId={blockId} />
    </div>
  );
}

showPage(ProfileBlock);
