import { act, fireEvent, render, renderHook, screen } from '@testing-library/react';
import { useUserStore } from '#/stores/useUserStore';
import { OverlayHost } from '#/ui/overlays/Overlay';
import { useGuideTurn } from '#/ui/overlays/useGuideTurn';
import { TestFrame } from '#/ui/TestFrame';
import { FirstChatPrompts } from './FirstChatPrompts';
import { useStarterPicksFlowStore } from './useStarterPicksFlowStore';

jest.mock('#/account/useUserAction', () => ({
  useUserAction: () => ({
    updateUserInfo: async () => {
      mockEndNaming();
      await new Promise((resolve) => setTimeout(resolve, 20));
    },
  }),
}));
jest.mock('#/net/catalogueApi');
jest.mock('#/character/roleCard/useRoleCard');

const mockEndNaming = () => useUserStore.setState({ onboardingStatus: 'completed' });

/** Gives whether another question of the chat has been asked so far. */
function open(): () => boolean {
  useUserStore.setState({ nickname: 'Robin', gender: 'female', onboardingStatus: 'character_selection' });
  useStarterPicksFlowStore.setState({ loading: true });
  render(
    <>
      <FirstChatPrompts />
      <OverlayHost name="ProfileSetupModal" />
      <OverlayHost name="InvitationCodeModal" />
    </>,
    { wrapper: TestFrame },
  );
  const turns: boolean[] = [];
  renderHook(() => void turns.push(useGuideTurn(true, 'question')));
  act(() => useUserStore.setState({ onboardingStatus: 'profile_setup' }));
  act(() => useStarterPicksFlowStore.setState({ loading: false }));
  return () => turns.includes(true);
}

test('what the chat asks waits for both prompts, with no gap before or between them', async () => {
  const isAsked = open();
  fireEvent.click(screen.getByText('Done'));
  const goOn = await screen.findByText('Continue without a code');
  expect(isAsked()).toBe(false);
  // Whoever presses "Done" once more skips nothing.
  expect(getComputedStyle(goOn.closest('button')!.parentElement!).pointerEvents).toBe('none');
  fireEvent.click(goOn);
  expect(isAsked()).toBe(true);
});

test('a name that was given on another device lets them through', () => {
  const isAsked = open();
  expect(isAsked()).toBe(false);
  act(mockEndNaming);
  expect(isAsked()).toBe(true);
});
