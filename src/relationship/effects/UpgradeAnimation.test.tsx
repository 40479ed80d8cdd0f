import { act, render, screen } from '@testing-library/react';
import { dropLoads } from '#/chat/core/chatHistoryPages';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useCharRelationshipStats } from '#/relationship/useCharRelationshipStats';
import { useUserStore } from '#/stores/useUserStore';
import { UpgradeAnimation } from './UpgradeAnimation';

jest.mock('#/relationship/useCharRelationshipStats');
jest.mock('./SmallUpgrade', () => ({ SmallUpgrade: () => 'A new level' }));

// Each letter is a relationship, none a conversation without a word, and a bar the change to another conversation.
test.each([
  ['in one relationship', 'a1 a2', true],
  ['with the first word in it', '1 a2', true],
  ['by a change of relationships', 'a1 b2', false],
  ['again after an answer without a relationship', 'a2 1 a2', false],
  ['after a reset', 'a5 1 b2', true],
  ['with the first word of a new conversation', 'a3 | 1 b2', true],
  ['in a saved conversation, after one without a word', '1 | a2', false],
])('a level that is higher %s', (_, past, isRise) => {
  useUserStore.setState({ relationshipSwitch: true });
  getChatPreloadCache('1').setState({ relationshipEnabled: true });
  const stats = jest.mocked(useCharRelationshipStats).mockReturnValue({} as never);
  const { rerender } = render(<UpgradeAnimation characterId="1" />);
  for (const [step, instanceId, level] of past.matchAll(/([a-z]?)(\d)|\|/g)) {
    if (step === '|') act(() => dropLoads({ chatKey: '1', isStory: false }));
    else stats.mockReturnValue({ level: Number(level), bigLevel: 1, instanceId } as never);
    rerender(<UpgradeAnimation characterId="1" />);
  }
  expect(!!screen.queryByText('A new level')).toBe(isRise);
});
