/*
 * Turns a JSON payload into the name, picture, status line and link of a widget, falling back to
 * blank defaults when the payload can't be parsed.
 */
import { i18nReady } from '#/account/startLanguage';
import { getDaysPassed } from '#/campaigns/formatting';
import { i18n } from '#/i18n/i18n';
import { fittingFields } from '#/lib/shapes';
import type { WidgetFace } from '#/platform/widget/drawWidget';

const nobody = { characterName: '', avatarBase64: '', chatUrl: '', lastOpenTime: 0, lastCheckedInAt: 0 };

function read(payload: string | undefined): typeof nobody {
  try {
    // Defaults go first, so a field that fittingFields leaves out stays blank.
    return { ...nobody, ...fittingFields(JSON.parse(payload ?? '{}'), nobody) };
  } catch {
    return nobody;
  }
}

/** What the widget shows now. It is drawn while the app is closed too: from the payload alone. */
export async function widgetFace(payload: string | undefined): Promise<WidgetFace | undefined> {
  const { characterName, avatarBase64, chatUrl, lastOpenTime, lastCheckedInAt } = read(payload);
  if (!characterName || !chatUrl) return undefined;
  await i18nReady;
  // Compares local calendar days, not 24 hours: a check-in at 23:50 no longer counts at 00:10.
  const isCheckedIn = new Date(lastCheckedInAt).toDateString() === new Date().toDateString();
  const line = [isCheckedIn ? i18n.t('Checked in today') : i18n.t('Not checked in today')];
  // Zero means no known opening; without this check the days would be counted from 1970.
  const days = lastOpenTime ? getDaysPassed(lastOpenTime) : 0;
  if (days === 1) line.push(i18n.t('Away for a day'));
  if (days > 1) line.push(i18n.t('Away for {{days}} days', { days }));
  return { name: characterName, picture: avatarBase64 || undefined, line: line.join(' · '), url: chatUrl };
}
