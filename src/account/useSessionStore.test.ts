import { useSessionStore } from './useSessionStore';

test('the home filter changes only when its content does, and belongs to the store', () => {
  const { setSelectedTags } = useSessionStore.getState();
  const heard = jest.fn();
  useSessionStore.subscribe(heard);
  const tags = ['a', 'b'];
  setSelectedTags({ tags, contentTypes: [1] });
  tags.push('c');
  setSelectedTags({ tags: ['a', 'b'], contentTypes: [1] });
  expect(heard).toHaveBeenCalledTimes(1);
  setSelectedTags({ tags: ['b', 'a'], contentTypes: [1] });
  expect(heard).toHaveBeenCalledTimes(2);
});

test('a chat is listed once as translated', () => {
  const { setTranslateButtonDisabled } = useSessionStore.getState();
  for (const id of ['7', '7', '']) setTranslateButtonDisabled(id);
  expect(useSessionStore.getState().translateButtonDisabled).toEqual(['7']);
});
