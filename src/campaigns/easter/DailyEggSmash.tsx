import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { useStore } from 'zustand';
import { useModule } from '#/lib/useModule';
import { onForeground } from '#/platform/device/onForeground';
import { refreshWallet } from '#/wallet/useUserWallet';
import { createEggSmash } from './eggSmash';

const loadModal = () => import('./DailyEggSmashModal');

/** Opens the smash over its screen whenever the user has a draw left. */
export function DailyEggSmash({ enabled }: { enabled: boolean }) {
  const navigation = useNavigation();
  /** A smash was due while something covered the screen. */
  const isOwed = useRef(false);
  const [smash] = useState(() =>
    createEggSmash({
      // A covered screen is frozen and draws nothing: the draw would be spent unseen.
      async canShow() {
        await loadModal();
        isOwed.current = !navigation.isFocused();
        return !isOwed.current;
      },
      onRewardReceived: refreshWallet,
    }),
  );
  const open = useStore(smash.store, (state) => state.open);
  const modal = useModule(open, loadModal);

  useEffect(() => {
    if (!enabled) return;
    void smash.check();
    const stops = [
      onForeground(smash.check),
      navigation.addListener('focus', () => isOwed.current && smash.check()),
      smash.stop,
    ];
    return () => {
      for (const stop of stops) stop();
    };
  }, [enabled, smash, navigation]);

  return modal && <modal.DailyEggSmashModal smash={smash} />;
}
