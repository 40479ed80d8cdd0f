import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useChatRoute } from '#/chatdata/state/useChatKey';
import { useModule } from '#/lib/useModule';

const loadGuides = () => import('#/campaigns/guides/GiftGuides');

/** The guide that a link on the ball's page has asked for, once. The polaroid's button lies in the drawer. */
export function BallGuide({ setIsDrawerOpen }: { setIsDrawerOpen: (isOpen: boolean) => void }) {
  const navigation = useNavigation<NavigationProp<{ Chat: { mayBallGuide?: undefined } }, 'Chat'>>();
  const { characterId, mayBallGuide } = useChatRoute().params;
  const gender = useStore(getChatPreloadCache(characterId), (state) => state.gender);
  const [type, setType] = useState<typeof mayBallGuide>();
  const guides = useModule(!!type, loadGuides);

  useEffect(() => {
    if (mayBallGuide !== 'flower' && mayBallGuide !== 'polaroid') return;
    if (mayBallGuide === 'polaroid') setIsDrawerOpen(true);
    setType(mayBallGuide);
    navigation.setParams({ mayBallGuide: undefined });
  }, [mayBallGuide, navigation, setIsDrawerOpen]);

  return (
    guides && (
      <guides.MayBallChatGuideOverlay
        open={!!type}
        type={type}
        characterGender={gender}
        onClose={() => setType(undefined)}
      />
    )
  );
}
