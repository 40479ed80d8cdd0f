import type { ReactNode } from 'react';
import type { StoreApi } from 'zustand/vanilla';
import { useChatPersistStore } from '#/account/useChatPersistStore';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { useGuideStatusStore } from '#/account/useGuideStatusStore';
import { forgetAnswers } from '#/stores/userData';
import { useUserStore } from '#/stores/useUserStore';
import { useSubscribeState } from '#/wallet/useSubscribeState';
import { Failure } from './navigators/PageBoundary';
import { SecondTry } from './navigators/SecondTry';

const reset = <State,>(store: StoreApi<State>) => store.setState(store.getInitialState(), true);

/** What the app starts from. The session stays, and so does what its user wrote and has not sent. */
function forgetStart(): void {
  forgetAnswers();
  reset(useUserStore);
  reset(useConfigPersistStore);
  reset(useChatPersistStore);
  reset(useGuideStatusStore);
  reset(useSubscribeState);
}

/** Outside the pages nothing else would catch a failure, and every later start would fail in the same way. */
export const StartBoundary = ({ children }: { children: ReactNode }) => (
  <SecondTry forget={forgetStart} renderFailure={(retry) => <Failure onRetry={retry} />}>
    {children}
  </SecondTry>
);
