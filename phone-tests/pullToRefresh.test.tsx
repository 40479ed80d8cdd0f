import { act, render } from '@testing-library/react-native';
import { createRef, type Ref, useImperativeHandle } from 'react';
import { State } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import { GestureRoot } from '#/platform/touch/GestureRoot';
import { PullArea } from '#/platform/touch/PullArea';
import { type Refresh, usePullToRefresh } from '#/ui/scrolling/usePullToRefresh';
import { see, tick } from './support/phone';

type Scroll = (offset: number) => void;

function List({ refresh, ref }: { refresh: Refresh; ref: Ref<Scroll> }) {
  const pull = usePullToRefresh(refresh);
  useImperativeHandle(ref, () => pull.onScroll);
  return <PullArea handlers={pull.handlers} />;
}

const isListening = () => (getByGestureTestId('pull') as { config: { enabled?: boolean } }).config.enabled;

const pullDown = (translationY: number) =>
  act(async () =>
    fireGestureHandler(getByGestureTestId('pull'), [
      { state: State.BEGAN },
      { state: State.ACTIVE },
      { translationY },
      { state: State.END, translationY },
    ]),
  );

test('a long pull refreshes; meanwhile, and away from the top, every drag belongs to the list', async () => {
  let finish = () => {};
  const refresh = jest.fn(
    () =>
      new Promise<void>((done) => {
        finish = done;
      }),
  );
  const scroll = createRef<Scroll>();
  render(<List refresh={refresh} ref={scroll} />, { wrapper: GestureRoot });

  await pullDown(30);
  expect(refresh).not.toHaveBeenCalled();
  await pullDown(120);
  expect(refresh).toHaveBeenCalledTimes(1);
  await see(() => expect(isListening()).toBe(false));
  finish();
  await see(() => expect(isListening()).toBe(true));

  act(() => scroll.current!(200));
  await tick();
  expect(isListening()).toBe(false);
});
