import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { newestDialogId, newestTextId } from './messagePlaces';

test('neither cards and calls nor what was not sent come after a reply and its picture', () => {
  const rows = getMsgCache('7');
  const row = { sender_type: 'character', content_type: 'text', content: 'Hi' };
  rows.getState().addOrUpdateMessages([
    { ...row, sequence: 2 },
    { ...row, sequence: 3, content_type: 'image', content: 'https://a.test/1.png' },
    { ...row, sequence: 4, content_type: 'call_record' },
    { ...row, sequence: 5, content_type: 'relationship_reward' },
    { ...row, id: 'mine', sequence: 6, sender_type: 'user', status: 'failed' },
  ]);
  expect([newestTextId(rows.getState()), newestDialogId(rows.getState())]).toEqual(['2', '3']);
});
