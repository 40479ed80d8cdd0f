import { getTapTarget } from './tapTarget';

const chat = (characterId: string, isStory?: boolean) => ({
  screen: 'ChatDetailPage',
  params: { characterId, isStory },
});
const video = 'wexly://chat/detail?characterId=C&messageId=M';

test.each([
  ['', '', {}],
  [
    '',
    'wexly://chat/detail?characterId=C&isStory=TRUE&messageId=M',
    { chat: chat('C', true), seen: { character_id: 'C', message_id: 'M' } },
  ],
  [
    '',
    'https://wexly.test/chat/detail?messageId=M',
    { link: 'https://wexly.test/chat/detail?messageId=M', seen: 'M' },
  ],
  ['', 'https://wexly.test/', { link: 'https://wexly.test/' }],
  ['anniversary_launch', 'https://wexly.test/', { link: 'https://wexly.test/', seen: '' }],
  [
    'check_in_reminder',
    'wexly://any',
    { link: 'wexly://profile/daily-gem-entry?scrollInfo=anniversary_daily_gem&sourceType=push', seen: '' },
  ],
  [
    'in_app_system_msg',
    'wexly://chat/letter?inAppMsgId=5&messageId=M',
    { link: 'wexly://chat/letter?id=5&tab=null', seen: 'M' },
  ],
  ['long_video_generation_success', video, { chat: chat('C'), seen: 'M' }],
])('a tap on a notification of scene "%s" with %s', (scene, url, target) => {
  expect(getTapTarget({ id: '', scene, url })).toEqual(target);
});

test('news of a video opens nothing while its chat is on screen', () => {
  const tap = { id: '', scene: 'long_video_generation_success', url: video };
  expect(getTapTarget(tap, 'C')).toEqual({ seen: 'M' });
  expect(getTapTarget(tap, 'D')).toHaveProperty('chat');
});
