import DOMPurify from 'dompurify';

export const sanitizeHtml = (html: string): string =>
  html && DOMPurify.sanitize(html, { ADD_TAGS: ['message', 'narration'], FORBID_TAGS: ['base'] });
