import { languages } from '../languages';
import { addPages, escapeHtml, plainPage, type Visit } from '../server/pages';
import { findCharacter, findStory } from './catalogue';
import { isListed } from './made';
import { picturesOf } from './records';

/** Where shared links lead. They may name a picture too, which anybody may have written: that is not shown. */
function sharedPage({ name, origin }: Visit): string | Response {
  // In some links the word stands before a story's id.
  const id = name.replace(/^story/, '');
  const story = findStory(id);
  const work = story ?? findCharacter(id);
  if (!work || !isListed(work)) return new Response('There is nobody here.', { status: 404 });
  const [title, text] = 'title' in work ? [work.title, work.summary] : [work.name, work.introduction];
  return plainPage(
    title,
    `<p>${escapeHtml(text)}</p>
<p><a href="/chat/detail?characterId=${id}${story ? '&isStory=true' : ''}" style="color: #F4A294">Chat in the app</a></p>
<img alt="" src="${escapeHtml(picturesOf(work, origin).image_url)}" style="max-width: 100%; border-radius: 12px">`,
  );
}

addPages({ '/reel/*': sharedPage, '/chat/*': sharedPage, '/custom-chat/*': sharedPage });
for (const { language_code } of languages) addPages({ [`/${language_code}/chat/*`]: sharedPage });
