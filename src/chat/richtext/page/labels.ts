import type { ControlLabels } from '#/chat/richtext/host/inLanguage';

/** The names of the controls, in the app's language. */
export const labels: ControlLabels = JSON.parse(
  decodeURIComponent(document.documentElement.dataset.labels ?? '{}'),
);
