import { type CSSProperties, type ReactNode, useInsertionEffect } from 'react';
import { useGlobalCss } from '#/chat/richtext/page/content/pageStyles';
import { initScaleCssVars } from '#/chat/richtext/page/scale';
import type { DomSnapshotData } from '#/chat/richtext/protocol';

type Props = Pick<
  DomSnapshotData,
  'backgroundImageUrl' | 'primaryColor' | 'globalCss' | 'safeAreaTop' | 'safeAreaBottom'
> & { children: ReactNode };

/** The whole window, in the character's picture, colour and style sheet. */
export function ChatFrame({
  backgroundImageUrl,
  primaryColor,
  globalCss,
  safeAreaTop,
  safeAreaBottom,
  children,
}: Props) {
  // Before anything inside is measured.
  useInsertionEffect(initScaleCssVars, []);
  useGlobalCss(globalCss);
  const look = {
    '--picture': backgroundImageUrl ? `url(${JSON.stringify(backgroundImageUrl)})` : 'none',
    '--primary-color': primaryColor || 'black',
    '--safe-top': `${safeAreaTop}px`,
    '--safe-bottom': `${safeAreaBottom}px`,
  };
  return (
    <div className="chat-frame" style={look as CSSProperties}>
      <div className="chat-page">{children}</div>
    </div>
  );
}
