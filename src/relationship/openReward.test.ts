import { getUserRoleCard } from '#/net/catalogueApi';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { useToastStore } from '#/ui/toasts/showToast';
import { closeRewardViewers, openReward } from './openReward';
import { generateRomanticMoment } from './rewardApi';
import type { RomanticMomentAnswer } from './types';

jest.mock('#/net/catalogueApi');
jest.mock('./rewardApi');

let asked: { code: string; answer: (answer: RomanticMomentAnswer) => void; fail: (error: Error) => void }[];

const passed = (ms = 0) => jest.advanceTimersByTimeAsync(ms);

function open(number: number) {
  openReward({ characterId: '7', rewardCode: `romantic_moment_${number}`, instanceId: 'i' });
  return passed();
}

function viewer() {
  const state = useChatModalStore.getState();
  return (
    state.relationshipVideoViewerOpen && [
      state.relationshipVideoViewerTitle,
      state.relationshipVideoViewerUrl,
    ]
  );
}

beforeEach(() => {
  jest.useFakeTimers();
  closeRewardViewers();
  asked = [];
  jest.mocked(getUserRoleCard).mockResolvedValue({ role_pic_url: 'me.png' } as never);
  jest
    .mocked(generateRomanticMoment)
    .mockImplementation(
      ({ reward_code: code }) => new Promise((answer, fail) => asked.push({ code, answer, fail })),
    );
});

test('a video is asked for until it is there, and then opens the viewer that was closed', async () => {
  await open(9);
  expect(viewer()).toEqual(['Romantic Moment', '']);
  useChatModalStore.getState().setRelationshipVideoViewerOpen(false, '', '');
  asked[0]!.answer({ status: 1 });
  await passed(1999);
  expect(asked).toHaveLength(1);
  await passed(1);
  asked[1]!.answer({ video_url: 'a.mp4' });
  await passed(10_000);
  expect([asked.length, viewer()]).toEqual([2, ['Romantic Moment', 'a.mp4']]);
});

test('a second video ends the poll for the first, and leaving ends both', async () => {
  await open(1);
  await open(2);
  asked[0]!.answer({ video_url: 'hug.mp4' });
  asked[1]!.answer({});
  await passed(2000);
  expect(viewer()).toEqual(['The Kiss We Shared', '']);
  closeRewardViewers();
  asked[2]!.answer({});
  await passed(10_000);
  expect([asked.map(({ code }) => code.at(-1)), viewer()]).toEqual([['1', '2', '2'], false]);
});

test('a failed request is told, and its viewer waits no longer', async () => {
  await open(1);
  asked[0]!.fail(new Error('offline'));
  await passed();
  expect([viewer(), useToastStore.getState().toast?.text2]).toEqual([false, 'Please try again later']);
});

test('a video that could not be made shows the gems', async () => {
  await open(1);
  asked[0]!.answer({ status: 3 });
  await passed();
  expect(useChatModalStore.getState().relationshipVideoViewerErrorConfig).toEqual({
    description: expect.stringMatching(/^Your episode drifted away/),
    gemAmount: 100,
  });
});

test('without a picture on the role card there is only the notice, and none while nobody knows', async () => {
  const shown = () => [useChatModalStore.getState().noRoleCardModalOpen, viewer(), asked];
  jest.mocked(getUserRoleCard).mockRejectedValueOnce(new Error('offline'));
  await open(1);
  expect(shown()).toEqual([false, false, []]);
  jest.mocked(getUserRoleCard).mockResolvedValue(null);
  await open(1);
  expect(shown()).toEqual([true, false, []]);
});
