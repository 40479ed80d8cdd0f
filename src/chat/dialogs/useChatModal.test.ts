import { act, renderHook } from '@testing-library/react';
import { MODAL_IDS, useChatModalStore } from '#/stores/useChatModalStore';
import { useChatModal } from './useChatModal';

const { STEP_1, STEP_2, STEP_3 } = MODAL_IDS;

/** The three guides, each wanted or not; gives which are seen. */
function show(...wanted: [boolean, boolean, boolean]) {
  const { result, rerender } = renderHook(
    (enabled: boolean[]) => [STEP_1, STEP_2, STEP_3].map((id, index) => useChatModal(id, enabled[index])),
    { initialProps: wanted },
  );
  act(() => jest.runAllTimers());
  return {
    seen: () => result.current.map(({ visible }) => visible),
    close: (index: number) => {
      act(() => result.current[index]!.close());
      act(() => jest.runAllTimers());
    },
    want: (...next: [boolean, boolean, boolean]) => rerender(next),
  };
}

beforeEach(() => {
  jest.useFakeTimers();
  useChatModalStore.setState(useChatModalStore.getInitialState());
});

test('guides show one after the other', () => {
  const guides = show(true, true, true);
  expect(guides.seen()).toEqual([true, false, false]);
  guides.close(0);
  expect(guides.seen()).toEqual([false, true, false]);
  guides.close(1);
  expect(guides.seen()).toEqual([false, false, true]);
});

test('one that is not wanted when its turn comes passes it on; one that is no longer wanted keeps it', () => {
  const guides = show(false, true, true);
  expect(guides.seen()).toEqual([false, true, false]);
  guides.want(true, false, true);
  expect(guides.seen()).toEqual([false, false, false]);
  guides.want(true, true, true);
  expect(guides.seen()).toEqual([false, true, false]);
});
