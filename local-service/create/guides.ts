import { addPages, plainPage } from '../server/pages';

const creatorsGuide = `<p>A good character takes a picture, a few sentences and an opening that asks for an answer.</p>
<h2>Description</h2><p>It stands on the card. Say who they are and what they want.</p>
<h2>Opening</h2><p>Put *narration* between asterisks and "speech" in quotes. {{user}} is whoever reads it, {{char}} the character.</p>
<h2>Background</h2><p>Everything that shapes the replies. Others see it only if you switch on Public.</p>
<h2>Pictures</h2><p>No nudity, nobody under 18, and nothing that you have no right to use.</p>`;

const htmlGuide = [
  'Characters in HTML',
  'Description: wrap HTML that runs scripts in <html-box> and </html-box>.',
  'Opening: wrap speech in <message> and narration in <narration>.',
  'Layout Customize: one <style> for the whole chat.',
  'Output Setting: how replies should look and how fast the story moves.',
  'Preview shows the result before you save.',
];

/** One page with a few lines of plain text, which hold no brackets. */
function toPdf(lines: string[]): string {
  const text = `BT /F 13 Tf 26 TL 60 780 Td ${lines.map((line) => `(${line}) '`).join(' ')} ET`;
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    '<</Type/Pages/Kids[3 0 R]/Count 1>>',
    '<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Contents 4 0 R/Resources<</Font<</F 5 0 R>>>>>>',
    `<</Length ${text.length}>>\nstream\n${text}\nendstream`,
    '<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>',
  ];
  let file = '%PDF-1.4\n';
  let places = '0000000000 65535 f \n';
  for (const [at, object] of objects.entries()) {
    places += `${String(file.length).padStart(10, '0')} 00000 n \n`;
    file += `${at + 1} 0 obj\n${object}\nendobj\n`;
  }
  const size = objects.length + 1;
  return `${file}xref\n0 ${size}\n${places}trailer\n<</Size ${size}/Root 1 0 R>>\nstartxref\n${file.length}\n%%EOF`;
}

addPages({
  '/creators-guide': () => plainPage("Creators' guide", creatorsGuide),
  '/docs/html_creator_guide.pdf': () =>
    new Response(toPdf(htmlGuide), { headers: { 'Content-Type': 'application/pdf' } }),
});
