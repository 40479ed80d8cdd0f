import { type ReactNode, useEffect, useState } from 'react';
import { GuideRegistryKey } from '#/account/guideStatus';
import { useFirstTimeGuide } from '#/account/useFirstTimeGuide';
import { useTranslation } from '#/i18n/useTranslation';
import { ConnectedTooltip } from '#/ui/overlays/ConnectedTooltip';
import { useScreenFocus } from '#/ui/useScreenFocus';

const DELAY_MS = 600;

/** Points a first-time visitor to the guide on costs. */
export function CostHint({ children }: { children: ReactNode }) {
  const { t } = useTranslation();
  const guide = useFirstTimeGuide(GuideRegistryKey.MODEL_FIRST_CHOOSE_SHOWN);
  const isInFront = useScreenFocus();
  const [isTime, setIsTime] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsTime(true), DELAY_MS);
    return () => clearTimeout(timer);
  }, []);

  return (
    <ConnectedTooltip
      visible={isTime && isInFront && guide.isDue}
      onClose={guide.markSeen}
      position="bottom-left"
      style={{ width: 290 }}
      autoHide={{ enabled: true, duration: 8000 }}
      content={{
        emoji: '🌟',
        text: t(
          'Estimated gem cost changes based on your memory usage and the model you choose. View details for more info.',
        ),
      }}
    >
      {children}
    </ConnectedTooltip>
  );
}
