import type { Translation } from '#/i18n/i18n';
import type { Translate } from '#/i18n/translate';

/** The names of the pages' controls, most of them for screen readers alone. */
const controlLabels = (t: Translate) => ({
  back: t('Go back'),
  chooseModel: t('Choose a Model'),
  settings: t('Settings'),
  insertAction: t('Insert action text'),
  send: t('Send message'),
  resend: t('Resend'),
  collapse: t('Collapse actions'),
  expand: t('Expand actions'),
  retell: t('Retell'),
  sendAnother: t('Send another'),
  backtrack: t('Backtrack'),
  copy: t('Copy'),
  edit: t('Edit'),
  close: t('Close'),
  retells: t('Retell history'),
  previousRetell: t('Previous retell'),
  nextRetell: t('Next retell'),
  roleCard: t('Role Card'),
  box: t('Rich content'),
});

export type ControlLabels = ReturnType<typeof controlLabels>;

/** Gives a page its language, its labels (`page/labels.ts` reads them), and more facts for its root to hold. */
export function inLanguage(html: string, { language, t }: Translation, facts = ''): string {
  const labels = encodeURIComponent(JSON.stringify(controlLabels(t)));
  return html.replace('<html lang="en">', `<html lang="${language}" data-labels="${labels}"${facts}>`);
}
