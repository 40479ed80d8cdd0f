import config from '../../app.config';
import { languages } from '../languages';
import { addControls } from '../server/control';
import { addPages, plainPage } from '../server/pages';
import { pdfOf } from '../server/pdfOf';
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

const guide = () =>
  pdfOf([
    "Wexly: a beginner's guide for creators",
    '1. Give your character a wish, and something that stands in its way.',
    '2. Write the greeting in their own voice, and end it with a question.',
    '3. Talk to them for a while before you make them public.',
  ]);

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
