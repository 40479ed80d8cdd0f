import MarkdownIt from 'markdown-it';

/** It lets HTML through: what it gives has yet to be sanitised. */
export const markdown = new MarkdownIt({ html: true, breaks: true, linkify: true });
