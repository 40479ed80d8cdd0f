import { render, screen } from '@testing-library/react';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useCharRelationshipStats } from '#/relationship/useCharRelationshipStats';
import { useUserStore } from '#/stores/useUserStore';
import { UpgradeAnimation } from './UpgradeAnimation';

jest.mock('#/relationship/useCharRelationshipStats');
jest.mock('./SmallUpgrade', () => ({ SmallUpgrade: () => 'A new level' }));

test.each([
  ['in one relationship', 'a', 'a', true],
  ['with the first word in it', undefined, 'a', true],
  ['by a change of relationships', 'a', 'b', false],
])('a level that is higher %s', (_, before, after, isRise) => {
  useUserStore.setState({ relationshipSwitch: true });
  getChatPreloadCache('1').setState({ relationshipEnabled: true });
  const stand = (level: number, instanceId?: string) =>
    jest.mocked(useCharRelationshipStats).mockReturnValue({ level, bigLevel: 1, instanceId } as never);
  stand(1, before);
  const { rerender } = render(<UpgradeAnimation characterId="1" />);
  stand(2, after);
  rerender(<UpgradeAnimation characterId="1" />);
  expect(!!screen.queryByText('A new level')).toBe(isRise);
});
