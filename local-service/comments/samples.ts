import { characters, findCharacter, findStory } from '../catalogue/catalogue';
import { creators } from '../catalogue/creators';
import { highestFirst } from '../catalogue/lists';
import { nowInSeconds } from '../clock';
import { addSample } from '../samples';
import { seededRandom } from '../seededRandom';
import { addComment, type Comment } from './comments';
import { aboutAnybody, aboutCindra, aboutTheInn, type Remark, rollCall } from './texts';

const CINDRA = '1104';
const THE_INN = '2001';
const WITHOUT_COMMENTS = '1101';
const HOUR = 3600;

/** The first remark is liked best, the last one least. */
export function addRemarks(targetId: string, remarks: Remark[]): Comment[] {
  const { creator } = (findStory(targetId) ?? findCharacter(targetId))!;
  const readers = creators.filter(({ id }) => id !== creator);
  const random = seededRandom(`comments ${targetId}`);
  return remarks.map(({ content, translation, shows, answer }, place) => {
    const comment = addComment({
      targetId,
      author: readers[(place * 4 + Number(targetId)) % readers.length]!.id,
      content,
      translation,
      image: shows && `/media/pictures/${shows}.png`,
      otherLikes: Math.floor((remarks.length - place - 1) ** 2 / 3),
      createdAt: nowInSeconds() - Math.round((place === 0 ? 900 : 2 + random() ** 2 * 800) * HOUR),
    });
    if (answer) {
      const createdAt = comment.createdAt + HOUR;
      addComment({ targetId, author: creator, content: answer, parent: comment, createdAt });
    }
    return comment;
  });
}

addSample(() => {
  const question = addRemarks(CINDRA, [...aboutCindra, ...aboutAnybody])[0]!;
  rollCall.forEach((content, place) => {
    addComment({
      targetId: CINDRA,
      author: creators[(place * 3) % creators.length]!.id,
      content,
      parent: question,
      otherLikes: (place * 7) % 12,
      createdAt: question.createdAt + (place + 1) * 9 * HOUR,
    });
  });
  addRemarks(THE_INN, aboutTheInn);
  for (const { id } of characters) {
    if (id === CINDRA || id === WITHOUT_COMMENTS) continue;
    const random = seededRandom(`remarks ${id}`);
    addRemarks(id, highestFirst(aboutAnybody, random).slice(0, 2 + Math.floor(random() * 8)));
  }
});
