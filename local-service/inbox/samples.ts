import { isListed, madeBy, madeCharacters, madeStories } from '../catalogue/made';
import { DAY_MS, earlier, nowInSeconds } from '../clock';
import { addComment, type Comment, commentLikes, commentsOf } from '../comments/comments';
import '../comments/samples';
import { addControls, userAt } from '../server/control';
import '../profile/samples';
import { findUser, type ServiceUser } from '../accounts/users';
import { follows } from '../profile/ties';
import { addSample } from '../samples';
import { addToInbox, type Deed, inboxOf, tellOwner } from './inbox';
import { exchanges, type Letter, personalNews, systemNews } from './news';

const UNREAD = 3;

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

type Work = Pick<Deed, 'character_id' | 'story_id'>;

/** A reader does something with a work of the owner, or with what the owner wrote under it. */
function act(scene: Deed['scene'], reader: ServiceUser, owner: ServiceUser, work: Work, round: number) {
  const targetId = (work.character_id ?? work.story_id)!;
  const tell = (content: string, comment?: Comment) =>
    tellOwner(owner.id, reader, content, {
      scene,
      ...work,
      ...(comment && { comment_id: comment.id, root_id: comment.rootId }),
    });
  if (scene === 'liked_work') return tell('liked your work!');
  if (scene === 'favorited_work') return tell('added your work to their favorites!');

  const [remark, answer, reply] = exchanges[round]!;
  const write = (author: ServiceUser, content: string, parent?: Comment) =>
    addComment({ targetId, author: author.id, content, parent });
  const thread = commentsOf(targetId).find(({ content }) => content === remark);
  if (!thread) return tell(remark, write(reader, remark));
  const own = commentsOf(targetId, thread.id)[0] ?? write(owner, answer, thread);
  if (scene === 'reply_comment') return tell(reply, write(reader, reply, own));
  commentLikes.add(reader.id, own.id);
  tell(answer, own);
}

/** Each exchange under a work brings all five kinds of notice, in this order. */
const SCENES: Deed['scene'][] = [
  'liked_work',
  'comment_character',
  'like_comment',
  'favorited_work',
  'reply_comment',
];

function addDeeds(demo: ServiceUser) {
  const readers = follows.to(demo.id).flatMap((id) => findUser(id) ?? []);
  const character = madeBy(demo.id, madeCharacters).find(isListed)!;
  const story = madeBy(demo.id, madeStories).find(isListed)!;
  const count = exchanges.length * SCENES.length;
  for (let index = 0; index < count; index += 1) {
    const round = Math.floor(index / SCENES.length);
    const work = round % 3 === 1 ? { story_id: story.id } : { character_id: character.id };
    const place = count - 1 - index;
    earlier(ageOf(place, count), () => {
      act(SCENES[index % SCENES.length]!, readers[index % readers.length]!, demo, work, round);
      if (place >= UNREAD) inboxOf(demo).at(-1)!.read_time = nowInSeconds();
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
