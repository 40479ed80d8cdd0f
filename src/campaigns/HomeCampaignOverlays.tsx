import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useGuideStatusStore } from '#/account/useGuideStatusStore';
import { useModule } from '#/lib/useModule';
import type { StackNavigation } from '#/navigation/routeTypes';
import { openInAppBrowser } from '#/platform/links/inAppBrowser';
import { useUserStore } from '#/stores/useUserStore';
import { useMayBallSplashPV } from './ball/useMayBallSplashPV';
import { DailyEggSmash } from './easter/DailyEggSmash';
import { EggHunt } from './easter/EggHunt';
import { useValentineAnimation } from './valentine/useValentineAnimation';
import { openMayBallWebView } from './web/mayBallLinks';

const loadOpening = () => import('./valentine/ValentineOpeningAnimation');
const loadSplash = () => import('./ball/MayBallSplashPV');

/** What the seasons lay over Home. Nothing is decided before it is known what this user has seen. */
export function HomeCampaignOverlays() {
  const userId = useUserStore((state) => state.onboardingStatus && state.userId);
  const areFlagsRead = useGuideStatusStore(
    (state) => state.dataState === 'ready' && state.activeUserId === userId,
  );
  const [known, setKnown] = useState<string>();
  if (userId && areFlagsRead && known !== userId) setKnown(userId);
  return !!userId && known === userId && <Turns key={userId} />;
}

/** One at a time: Valentine's opening, the ball's splash, then Easter. */
function Turns() {
  const navigation = useNavigation<StackNavigation>();
  const isGateOpen = useCampaignGate();

  const valentine = useValentineAnimation(isGateOpen);
  const [isValentineClosed, setValentineClosed] = useState(false);
  const isValentinePending = valentine.shouldShow && !isValentineClosed;
  const opening = useModule(isValentinePending, loadOpening);

  const splash = useMayBallSplashPV(!valentine.isChecking && !isValentinePending);
  const film = useModule(splash.shouldShow, loadSplash);

  const isEastersTurn = splash.isDecided && !splash.shouldShow;

  function viewDetails(address: string) {
    splash.markAsWatched();
    if (!openMayBallWebView(navigation, address))
      openInAppBrowser(address, 'Failed to open May Ball detail URL:');
  }

  const { config } = splash;
  return (
    <>
      {opening && (
        <opening.ValentineOpeningAnimation
          visible={isValentinePending}
          onClose={() => setValentineClosed(true)}
        />
      )}
      {film && config && (
        <film.MayBallSplashPV
          visible={splash.shouldShow}
          config={config}
          onClose={splash.markAsWatched}
          onViewDetails={() => viewDetails(config.detailUrl)}
        />
      )}
      <DailyEggSmash enabled={isEastersTurn} />
      <EggHunt page="home" enabled={isEastersTurn} />
    </>
  );
}

/** Opens for good when Home comes into view for somebody who is past their first run. */
function useCampaignGate(): boolean {
  const navigation = useNavigation();
  const [isOpen, setOpen] = useState(false);
  useEffect(() => {
    const check = () => {
      if (navigation.isFocused() && useUserStore.getState().onboardingStatus === 'completed') setOpen(true);
    };
    check();
    return navigation.addListener('focus', check);
  }, [navigation]);
  return isOpen;
}
