import { act, fireEvent, render, renderHook, screen } from '@testing-library/react';
import { useUserStore } from '#/stores/useUserStore';
import { OverlayHost } from '#/ui/overlays/Overlay';
import { useGuideTurn } from '#/ui/overlays/useGuideTurn';
import { TestFrame } from '#/ui/TestFrame';
import { FirstChatPrompts } from './FirstChatPrompts';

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

/** Gives whether a guide of the chat has been shown so far. */
function open(): () => boolean {
  useUserStore.setState({ nickname: 'Robin', gender: 'female', onboardingStatus: 'profile_setup' });
  render(
    <>
      <FirstChatPrompts />
      <OverlayHost name="ProfileSetupModal" />
      <OverlayHost name="InvitationCodeModal" />
    </>,
    { wrapper: TestFrame },
  );
  const turns: boolean[] = [];
  renderHook(() => void turns.push(useGuideTurn(true)));
  return () => turns.includes(true);
}

test('the guides of the chat wait for both prompts, with no gap between them', async () => {
  const isGuideSeen = open();
  fireEvent.click(screen.getByText('Done'));
  const goOn = await screen.findByText('Continue without a code');
  expect(isGuideSeen()).toBe(false);
  fireEvent.click(goOn);
  expect(isGuideSeen()).toBe(true);
});

test('a name that was given on another device lets them through', () => {
  const isGuideSeen = open();
  expect(isGuideSeen()).toBe(false);
  act(mockEndNaming);
  expect(isGuideSeen()).toBe(true);
});
