import { addPages, plainPage } from '../server/pages';
import { pdfOf } from '../server/pdfOf';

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

addPages({
  '/creators-guide': () => plainPage("Creators' guide", creatorsGuide),
  '/docs/html_creator_guide.pdf': () => pdfOf(htmlGuide),
});
