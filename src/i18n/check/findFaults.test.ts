import { findFaults } from './findFaults';

const rules = {
  sameAsEnglish: [],
  never: [{ rule: 'no polite form', pattern: /\bSie\b/ }],
};

test.each([
  ['Day', 'Tag {{day}}', undefined],
  ['UID:', 'UID:', undefined],
  ['Example Dialogue', 'Beispieldialog', undefined],
  ['Day', 'Tag', 'placeholders'],
  ['{{a}} and {{a}}', '{{a}} und', 'placeholders'],
  ['Save', ' ', 'empty'],
  ['Save', 'Save', 'stay English'],
  ['Weekly Picks', 'Trending', 'stay English'],
  ['share_message', 'share_message', 'identifier'],
  ['In <style></style>', 'In <Stil></Stil>', 'tags'],
  ['<highlight>{{days}} days</highlight>', '{{days}} <highlight>Tage</highlight>', 'highlighted'],
  ['One\nTwo', 'Eins Zwei', 'line breaks'],
  ['View All ', 'Alle ansehen', 'blanks'],
  ['Are you sure?', 'Sind Sie sicher?', 'polite'],
])('%j as %j: %s', (key, text, fault) => {
  const faults = findFaults({ [key]: text }, [key], rules);
  expect(faults).toEqual(fault ? expect.arrayContaining([expect.stringContaining(fault)]) : []);
});

test('a table has the keys of the app and no others', () => {
  expect(findFaults({ Old: 'Alt' }, ['New'], rules)).toEqual([
    '"New": every key has a text',
    '"Old": the app looks every key up',
  ]);
});
