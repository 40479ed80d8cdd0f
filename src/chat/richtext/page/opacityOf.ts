const PARTS = [undefined, '::before', '::after'];

/** A design may hide a button, and show a sign of its own in its place. */
const hasVisiblePart = (element: Element): boolean =>
  PARTS.some((part) => {
    const { visibility, content } = getComputedStyle(element, part);
    return visibility === 'visible' && content !== 'none';
  }) || [...element.children].some(hasVisiblePart);

const opacityWithin = (element: Element | null): number => {
  if (!element) return 1;
  const { opacity, filter } = getComputedStyle(element);
  const filtered = /opacity\(([\d.]+)\)/.exec(filter)?.[1] ?? 1;
  return Number(opacity) * Number(filtered) * opacityWithin(element.parentElement);
};

/** How much of an element is seen, as far as style sheets make it transparent. */
export const opacityOf = (element: Element): number => (hasVisiblePart(element) ? opacityWithin(element) : 0);
