import config from '../../app.config';
import { languages } from '../languages';
import { addControls } from '../server/control';
import { addPages, plainPage } from '../server/pages';
import { settings } from '../settings';

/** Each urges more than the one before. */
const URGENCIES = ['available', 'normal', 'strong'];

let announced = settings.update;

function versionDocument() {
  const current = String(config.extra?.appVersion);
  const [major, minor] = current.split('.');
  const next = `${major}.${Number(minor) + 1}.0`;
  const from = (urgency: string) =>
    URGENCIES.indexOf(announced) >= URGENCIES.indexOf(urgency) ? next : current;
  const content = [
    { subtitle: 'New', msg: ['Characters remember what you had for breakfast.', 'Three more voices.'] },
    { subtitle: 'Mended', msg: ['Long chats open faster.', 'The mayor no longer eats the trifle.'] },
  ];
  const versions = {
    latestVersion: from('available'),
    version: from('normal'),
    strongVersion: from('strong'),
  };
  return { android: { ...versions, title: `Wexly ${next} is here`, content } };
}

/** One page with these lines on it. They must hold no brackets. */
function pdfOf(lines: string[]): string {
  const text = `BT /F 14 Tf 24 TL 60 780 Td ${lines.map((line) => `(${line}) '`).join(' ')} ET`;
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F 5 0 R >> >> >>',
    `<< /Length ${text.length} >>\nstream\n${text}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>',
  ];
  let file = '%PDF-1.4\n';
  let table = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n`;
  for (const [index, object] of objects.entries()) {
    table += `${String(file.length).padStart(10, '0')} 00000 n \n`;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
  }
  return `${file}${table}trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${file.length}\n%%EOF\n`;
}

const guide = () =>
  new Response(
    pdfOf([
      "Wexly: a beginner's guide for creators",
      '1. Give your character a wish, and something that stands in its way.',
      '2. Write the greeting in their own voice, and end it with a question.',
      '3. Talk to them for a while before you make them public.',
    ]),
    { headers: { 'Content-Type': 'application/pdf' } },
  );

addPages({
  '/version/upgrade_msg.json': () => Response.json(versionDocument()),
  '/download': () =>
    plainPage('Download', '<p>On the real website the newest Android package downloads from here.</p>'),
  ...Object.fromEntries(
    languages.map(({ language_code }) => [`/docs/creators-guide-${language_code.toLowerCase()}.pdf`, guide]),
  ),
});

addControls({
  /** Without an `update`, nothing newer. */
  announce_update: ({ update = '' }) => {
    announced = update;
  },
});
