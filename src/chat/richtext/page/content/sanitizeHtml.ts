import DOMPurify from 'dompurify';

/** By these an element speaks for another one, wherever that is: a message could press the page's own buttons. */
const REACHING_OUT = [
  ...['command', 'commandfor', 'popovertarget', 'popovertargetaction'],
  ...[
    'activedescendant',
    'controls',
    'describedby',
    'details',
    'errormessage',
    'flowto',
    'labelledby',
    'owns',
  ].map((relation) => `aria-${relation}`),
  // Above everything else on the page.
  'popover',
  'aria-modal',
];

/** A label may tick a box of its own message, which is how designs without scripts fold and unfold. */
DOMPurify.addHook('uponSanitizeAttribute', (_, attribute) => {
  if (attribute.attrName === 'for' && attribute.attrValue.startsWith('wexly-')) attribute.keepAttr = false;
});

export const sanitizeHtml = (html: string): string =>
  html &&
  DOMPurify.sanitize(html, {
    ADD_TAGS: ['message', 'narration'],
    FORBID_TAGS: ['base'],
    FORBID_ATTR: REACHING_OUT,
  });
