import { useLayoutEffect } from 'react';

const IMPORTS_DELAY_MS = 100;
const IMPORT_RULE = /@import\s+(?:url\([^)]*\)|'[^']*'|"[^"]*")[^;]*;/gi;

/** Rules are an element's text, never markup. */
function styleElement(rules: string, msgId?: string): HTMLStyleElement {
  const element = document.createElement('style');
  element.textContent = rules;
  if (msgId) element.dataset.msgId = msgId;
  return element;
}

const registered = new Set<string>();

/** A message's rules hold for the whole page from now on. Later ones under the same id don't. */
export function ensureGlobalStyles(msgId: string, css: string): void {
  if (registered.has(msgId)) return;
  registered.add(msgId);
  const rules = css.replace(IMPORT_RULE, '').trim();
  const imports = css.match(IMPORT_RULE)?.join('\n');
  if (rules) document.head.append(styleElement(rules, msgId));
  if (imports)
    setTimeout(() => document.head.prepend(styleElement(imports, `${msgId}-imports`)), IMPORTS_DELAY_MS);
}

/** The character's own style sheet, which creators like to wrap in style tags. */
export function useGlobalCss(css = ''): void {
  useLayoutEffect(() => {
    const element = styleElement(css.replace(/<\/?style\b[^>]*>/gi, ''));
    document.head.append(element);
    return () => element.remove();
  }, [css]);
}
