import type { SpokenLabels } from '#/chat/richtext/host/inLanguage';

/** What screen readers say for the controls, in the app's language. */
export const labels: SpokenLabels = JSON.parse(
  decodeURIComponent(document.documentElement.dataset.labels ?? '{}'),
);
