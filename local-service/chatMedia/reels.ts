import { perUser } from '../accounts/users';
import { chatOf } from '../chat/chats';
import { pay } from '../chat/pay';
import { type Endpoints, forUser, invalid } from '../endpoint';
import { refundGems } from '../gems';
import { isForbidden } from '../isForbidden';
import { place } from './history';
import { finish, planFor, work } from './make';
import { addressesOf, findMaterial, type Material } from './materials';

const PRICE = 300;
const MOST_MESSAGES = 20;

interface Task {
  material: Material;
  status: 'processing' | 'completed' | 'failed';
  sequence?: number;
}

const tasksOf = perUser((): Task[] => []);

const recordOf = ({ material, status, sequence }: Task, origin: string) => ({
  task_id: material.id,
  status,
  ...(status === 'completed' && { sequence, video_url: addressesOf(material, origin).url }),
});

/** Long videos of chosen messages. One with the forbidden word fails at its end, and its gems come back. */
export const reelEndpoints: Endpoints = {
  '/chat/media/longVideo/custom': forUser(({ user, body, origin }) => {
    const chat = chatOf(user, body.character_id);
    const { messages } = body;
    if (!Array.isArray(messages) || messages.length < 1 || messages.length > MOST_MESSAGES) {
      throw invalid('Choose 1 to 20 messages');
    }
    const willFail = messages.some((message) => isForbidden(message?.content));
    const material = planFor(chat, 'video', 'reel');
    const bill = pay(chat, PRICE, 'reel', material.id);
    const task: Task = { material, status: 'processing' };
    tasksOf(user).push(task);
    work(material).then(() => {
      if (willFail) {
        task.status = 'failed';
        return refundGems(user, bill);
      }
      task.sequence = finish(user, place(chat.active, material)).sequence;
      task.status = 'completed';
    });
    return recordOf(task, origin);
  }),

  '/chat/media/longVideo/query': forUser(({ user, body, origin }) => {
    const task = tasksOf(user).find(({ material }) => material.id === body.task_id);
    if (!task) throw invalid('Task does not exist');
    return recordOf(task, origin);
  }),

  '/chat/media/longVideo/latest_task': forUser(({ user, body, origin }) => {
    const task = tasksOf(user).findLast(({ material }) => material.chatId === body.character_id);
    return task && recordOf(task, origin);
  }),

  '/chat/media/longVideo/public': forUser(({ user, body }) => {
    const material = findMaterial(user, body.task_id);
    if (material?.shot.form !== 'reel') throw invalid('Task does not exist');
    material.isPublished = true;
  }),
};
