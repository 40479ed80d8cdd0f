/** How much of an element is seen, as far as style sheets make it transparent. */
export function opacityOf(element: Element | null): number {
  if (!element) return 1;
  const { opacity, filter, visibility } = getComputedStyle(element);
  const filtered = /opacity\(([\d.]+)\)/.exec(filter)?.[1] ?? 1;
  if (visibility !== 'visible') return 0;
  return Number(opacity) * Number(filtered) * opacityOf(element.parentElement);
}
