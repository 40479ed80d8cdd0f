import { useEffect, useState } from 'react';
import { useChatStore } from '#/chatdata/state/useChatStore';

const DELAY_MS = 500;
const GLOW_MS = 2000;

/** The mission to write a comment asks for a glow around the comments, once, when the drawer has risen. */
export function useCommentHighlight(open: boolean): boolean {
  const isAsked = useChatStore((state) => state.commentHighlight) && open;
  const [isGlowing, setIsGlowing] = useState(false);
  useEffect(() => {
    if (!isAsked) return;
    const start = setTimeout(() => {
      setIsGlowing(true);
      // Runs out also when the drawer closes meanwhile: the glow has been seen.
      setTimeout(() => {
        setIsGlowing(false);
        useChatStore.getState().setCommentHighlight(false);
      }, GLOW_MS);
    }, DELAY_MS);
    return () => clearTimeout(start);
  }, [isAsked]);
  return isGlowing;
}
