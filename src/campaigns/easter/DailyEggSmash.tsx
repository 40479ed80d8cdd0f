import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { useModule } from '#/lib/useModule';
import { refreshWallet } from '#/wallet/useUserWallet';
import { createEggSmash } from './eggSmash';
import { onForeground } from './onForeground';

const loadModal = () => import('./DailyEggSmashModal');

/** Opens the smash over its screen whenever the user has a draw left. */
export function DailyEggSmash({ enabled }: { enabled: boolean }) {
  const navigation = useNavigation();
  const [smash] = useState(() =>
    createEggSmash({
      // A covered screen is frozen and draws nothing: the draw would be spent unseen.
      canShow: () => loadModal().then(() => navigation.isFocused()),
      onRewardReceived: refreshWallet,
    }),
  );
  const open = useStore(smash.store, (state) => state.open);
  const modal = useModule(open, loadModal);

  useEffect(() => {
    if (!enabled) return;
    void smash.check();
    const stops = [onForeground(smash.check), navigation.addListener('focus', smash.check), smash.stop];
    return () => {
      for (const stop of stops) stop();
    };
  }, [enabled, smash, navigation]);

  return modal && <modal.DailyEggSmashModal smash={smash} />;
}
