import { isListed, madeBy, madeCharacters, madeStories } from '../catalogue/made';
import { DAY_MS, earlier, nowInSeconds } from '../clock';
import { addControls, userAt } from '../control';
import '../profile/samples';
import { follows } from '../profile/ties';
import { addSample } from '../samples';
import { findUser, type ServiceUser } from '../users';
import { addToInbox, inboxOf, tellOwner } from './inbox';
import { type Letter, personalNews, systemNews } from './news';

const UNREAD = 3;
const DEEDS = 45;

/** From minutes ago for the first to more than a year for the last. */
const ageOf = (index: number, count: number) => 300_000 + Math.round((index / count) ** 3 * 520 * DAY_MS);

function addLetters(user: ServiceUser, list: 'system' | 'user', letters: Letter[]) {
  letters.forEach(([title, content, picture, video_urls = []], index) => {
    earlier(ageOf(index, letters.length), () =>
      addToInbox(user, {
        message_id: `${list}-${index + 1}`,
        list,
        title,
        content,
        image: picture ? [picture] : [],
        video_urls,
        read_time: index < UNREAD ? 0 : nowInSeconds(),
      }),
    );
  });
}

function addDeeds(demo: ServiceUser) {
  const readers = follows.to(demo.id).flatMap((id) => findUser(id) ?? []);
  const character = madeBy(demo.id, madeCharacters).find(isListed)!;
  const story = madeBy(demo.id, madeStories).find(isListed)!;
  for (let index = 0; index < DEEDS; index += 1) {
    const reader = readers[index % readers.length]!;
    const work = index % 3 === 2 ? { story_id: story.id } : { character_id: character.id };
    earlier(ageOf(index, DEEDS), () => {
      if (index % 2) tellOwner(demo.id, reader, 'liked your work!', { scene: 'liked_work', ...work });
      else
        tellOwner(demo.id, reader, 'added your work to their favorites!', {
          scene: 'favorited_work',
          ...work,
        });
      if (index >= UNREAD) inboxOf(demo).at(-1)!.read_time = nowInSeconds();
    });
  }
}

function fillInbox(user: ServiceUser) {
  addLetters(user, 'system', systemNews);
  addLetters(user, 'user', personalNews);
}

addSample((demo) => {
  fillInbox(demo);
  addDeeds(demo);
});

addControls({ fill_inbox: ({ email }) => fillInbox(userAt(email)) });
