import { getMsgCache } from './getMsgCache';
import { leaveSelection, startSelection } from './selection';
import { useChatStore } from './useChatStore';

test('whoever comes back to a selection finds the ticks of the messages that are still there', () => {
  const store = getMsgCache('7').getState();
  const said = { sender_type: 'user', content_type: 'text' };
  store.addOrUpdateMessages([
    { ...said, sequence: 1, content: 'Hi' },
    { ...said, id: 'waiting', sequence: 2, content: 'Hello', status: 'pending' },
  ]);
  useChatStore.setState({ currentCharacterId: '7' });
  const ticked = () => [...useChatStore.getState().selectedMessages];

  startSelection('share');
  for (const id of ['1', 'waiting']) useChatStore.getState().toggleMessageSelection(id);
  leaveSelection();
  store.replaceMessages(['waiting'], [{ ...said, sequence: 2, content: 'Hello' }]);
  startSelection('share');
  expect(ticked()).toEqual(['1']);
  startSelection('memory');
  expect(ticked()).toEqual([]);
});
