import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useStore } from 'zustand';
import { useShallow } from 'zustand/shallow';
import { GuideRegistryKey } from '#/account/guideStatus';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { loadChatProfile } from '#/chat/core/loadChatProfile';
import { useFirstTimeGuide } from '#/chat/input/useFirstTimeGuide';
import { getChatPreloadCache } from '#/chat/state/getChatPreloadCache';
import { useChatKey } from '#/chat/state/useChatKey';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { useModule } from '#/lib/useModule';
import { logFailure } from '#/net/logFailure';
import { MODAL_IDS } from '#/stores/useChatModalStore';
import { useUserStore } from '#/stores/useUserStore';
import { WexlyModal } from '#/ui/overlays/WexlyModal';
import { SeasonGuides } from './SeasonGuides';
import { useChatModal } from './useChatModal';

/** What may greet somebody who opens a chat, one thing at a time. */
export function AppChatModal() {
  const characterId = useChatKey();
  const isProfileKnown = useStore(
    getChatPreloadCache(characterId),
    ({ nickname, isPartial }) => !!nickname && !isPartial,
  );
  const isUserKnown = useUserStore((state) => !!state.onboardingStatus);
  // Turns are decided once: not before it is known what they depend on.
  return isProfileKnown && isUserKnown && <Greetings characterId={characterId} />;
}

function Greetings({ characterId }: { characterId: string }) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const profile = getChatPreloadCache(characterId);
  const isLimitless = useStore(profile, (state) => state.nsfw);
  const mayBeLimitless = useConfigPersistStore((state) => state.nsfw);
  // Somebody in their first run is left in peace for as long as this chat is open.
  const [isFirstRun] = useState(() => useUserStore.getState().onboardingStatus !== 'completed');

  const prompt = useChatModal(MODAL_IDS.STEP_1, isLimitless && !mayBeLimitless);

  function leave() {
    navigation.goBack();
    prompt.close();
  }

  function enable() {
    useConfigPersistStore.getState().setNSFW(true);
    prompt.close();
    // The service tells more of a character to those who may see it.
    loadChatProfile(characterId, profile.getState().isStory).catch((error) =>
      logFailure('Failed to load character data:', error),
    );
  }

  if (isFirstRun) return null;
  return (
    <>
      <WexlyModal
        open={prompt.visible}
        title={i18nKey('Display limitless content')}
        content={t(
          'Do you want to turn on Limitless mode to view 18+ characters, including your own and others on the homepage?',
        )}
        okBtnText={t('Enable')}
        onCancel={leave}
        onConfirm={enable}
        blurBackground
      />
      <Introduction characterId={characterId} />
      <SeasonGuides characterId={characterId} isHeldBack={prompt.visible} />
    </>
  );
}

const loadGuide = () => import('#/relationship/badge/RelationshipGuide');

/** Of the relationship: once for each user, in a chat with a character. */
function Introduction({ characterId }: { characterId: string }) {
  const { isStory, faceUrl, nickname } = useStore(
    getChatPreloadCache(characterId),
    useShallow(({ isStory, faceUrl, nickname }) => ({ isStory, faceUrl, nickname })),
  );
  const isSwitchedOn = useUserStore((state) => !!state.relationshipSwitch);
  const { isDue, markSeen } = useFirstTimeGuide(
    GuideRegistryKey.RELATIONSHIP_GUIDE_SHOWN,
    'firstEnterRelationshipGuide',
  );
  const turn = useChatModal(MODAL_IDS.STEP_2, !isStory && isSwitchedOn && isDue);
  const guide = useModule(turn.visible, loadGuide);

  return (
    guide && (
      <guide.RelationshipGuide
        open={turn.visible}
        onClose={() => {
          turn.close();
          markSeen();
        }}
        characterId={characterId}
        face={faceUrl ?? ''}
        nickname={nickname ?? ''}
      />
    )
  );
}
