import { authPost } from '#/net/authClient';
import { contentLoaders, type ViewerType } from './rewardContent';

jest.mock('#/net/authClient');

function load(type: ViewerType, answer: unknown) {
  jest.mocked(authPost).mockResolvedValue(answer);
  return contentLoaders[type]({ character_id: '7', reward_code: 'a', instance_id: 'i' });
}

test.each<[ViewerType, unknown, unknown]>([
  ['letter', null, undefined],
  ['letter', { letter: { content: 'No picture yet' } }, undefined],
  ['exclusive', { memory: { status: 3, sections_json: '{' } }, 'failed'],
  [
    'exclusive',
    { memory: { sections_json: '[{"content":"One"}]' }, feedback: { feedback_type: 2 } },
    { pages: [{ imageUrl: '', content: 'One' }], feedbackType: 2 },
  ],
  ['past_events', { status: 3 }, 'failed'],
  ['past_events', { event: { status: 3, content: '' } }, undefined],
])('%s: %j', async (type, answer, outcome) => {
  expect(await load(type, answer)).toEqual(outcome);
});

test.each(['{', '{}', '[]'])('an album of %s has arrived, without a page', async (sections_json) => {
  expect(await load('exclusive', { memory: { sections_json } })).toMatchObject({ pages: [] });
});
