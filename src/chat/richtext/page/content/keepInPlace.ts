import { opacityOf } from '#/chat/richtext/page/opacityOf';

const UNMOVED = { transform: 'none', translate: 'none', rotate: 'none', scale: 'none', offset: 'none' };
const IN_LINE = { position: 'relative', inset: 'auto', 'z-index': 'auto' };

/** No style sheet goes before this, whatever it calls important. */
function insist(element: HTMLElement, rules: Record<string, string>): void {
  for (const [name, value] of Object.entries(rules)) element.style.setProperty(name, value, 'important');
}

/**
 * Holds a box, and the message around it, where the list has them: a creator's style sheet could lift it over the page,
 * as if it were the app that asks for a login there.
 */
export function keepInPlace(box: HTMLElement): void {
  const list = box.closest<HTMLElement>('.chat-list-container');
  insist(box, { margin: '0' });
  if (list) insist(list, { contain: 'strict' });
  for (
    let element = box;
    element !== (list?.parentElement ?? document.body);
    element = element.parentElement!
  ) {
    const { position } = element.style;
    insist(element, { ...UNMOVED, ...(position && position !== 'relative' ? { position } : IN_LINE) });
  }
}

function isSeen(button: Element): boolean {
  const { x, y, width, height } = button.getBoundingClientRect();
  const uppermost = document.elementFromPoint(x + width / 2, y + height / 2);
  return !!button.closest('.chat-header, .chat-bar')?.contains(uppermost) && opacityOf(button) > 0.2;
}

/**
 * Where neither the way back nor the way to write is seen, a box as high as the page can't be told from the app. A design
 * may well hide one of them. Pages that don't have both stand among the app's own.
 */
export function isChatSeen(): boolean {
  const buttons = document.querySelectorAll(':is(.back-button, .send-button):not(.chat-list-container *)');
  return buttons.length < 2 || [...buttons].some(isSeen);
}
