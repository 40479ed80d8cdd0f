import { askForScripts } from '#/platform/webView/askForScripts';
import { creators } from '../catalogue/creators';
import { languages } from '../languages';
import { addPages, escapeHtml, plainPage, type Visit } from '../server/pages';

const style = `<style>
  body { margin-top: 1em !important }
  img { display: block; width: 100%; margin: 1em 0; border-radius: 12px }
  a, button { display: block; box-sizing: border-box; width: 100%; margin: .6em 0; padding: .7em; border: 0; border-radius: 2em;
    font: inherit; text-align: center; text-decoration: none; color: #fff; background: #9c4844; cursor: pointer }
</style>`;

/** Asks the service who is reading, with the session that the app has handed over. */
const greeting = `<script>
  wexlyStarted.then(async () => {
    const token = localStorage.getItem('/token');
    const reply = token && (await fetch('/api/v1/user/info', { method: 'POST', headers: { token } }));
    const user = reply && (await reply.json()).data;
    document.getElementById('greeting').textContent = user ? 'Welcome, ' + user.nickname + '!' : 'Welcome, stranger!';
    if (user) document.getElementById('own')?.setAttribute('href', '/profile/' + user.user_id);
  });
</script>`;

const eventPage = (origin: string, title: string, content: string) =>
  plainPage(title, `${style}<p id="greeting">&nbsp;</p>${content}${greeting}`).replace(
    '<meta',
    () => `${askForScripts(origin)}<meta`,
  );

/** Drawn from its parameters, which anybody may have written. */
function dynamicActivity({ query, origin }: Visit): string {
  const pictures = query.get('urls')?.split(',').filter(Boolean) ?? [];
  const link = query.get('buttonLink') ?? '';
  const content = [
    `<p>${escapeHtml(query.get('subtitle') ?? '')}</p>`,
    /^(https?|mailto):/.test(link)
      ? `<a href="${escapeHtml(link)}">${escapeHtml(query.get('ctaText') ?? 'Take part')}</a>`
      : '',
    ...pictures.map((address) => `<img alt="" src="${escapeHtml(address)}">`),
  ];
  return eventPage(origin, query.get('title') ?? 'Event', content.join(''));
}

const mayBall = ({ origin }: Visit) =>
  eventPage(
    origin,
    'The May Ball',
    `<p>The lanterns are lit and the orchestra is tuning. Whom will you ask?</p>
    <a href="/chat/1303?may_ball_guide=flower">Bring Rosalind a flower</a>
    <button onclick="history.pushState(null, '', '/chat/1102?may_ball_guide=polaroid')">Take a Polaroid with Bram</button>
    <a href="/chat/story-2001">A story for the way home</a>
    <a id="own">Your dance card</a>
    <a href="/profile/${creators[0]!.id}">Meet the host</a>
    <a href="mailto:ball@wexly.test">Write to the committee</a>`,
  );

/** The app leaves links to stories to the website. */
const story = ({ origin }: Visit) =>
  eventPage(
    origin,
    'A story for the way home',
    '<p>It waits for you among the stories on Home.</p><a href="/may-ball">Back to the ball</a>',
  );

for (const prefix of ['', ...languages.map(({ language_code }) => `/${language_code}` as const)] as const) {
  addPages({ [`${prefix}/dynamic-activity`]: dynamicActivity, [`${prefix}/may-ball`]: mayBall });
}
addPages({ '/chat/story-2001': story });
