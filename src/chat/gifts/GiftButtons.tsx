import { useEffect, useEffectEvent, useState } from 'react';
import { useStore } from 'zustand';
import { useShallow } from 'zustand/shallow';
import { GuideRegistryKey } from '#/account/guideStatus';
import { markGuideSeen } from '#/account/useFirstTimeGuide';
import { useGuideStatusStore } from '#/account/useGuideStatusStore';
import { useMayBallActivityActive } from '#/campaigns/ball/useMayBallActivityActive';
import { DAY_MS } from '#/campaigns/formatting';
import { getFlowerIconSource, pictures } from '#/campaigns/pictures';
import { useRedDot, wasSeen } from '#/chat/input/tools/useRedDot';
import { isSingleChat } from '#/chatdata/state/chatProfiles';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useTranslation } from '#/i18n/useTranslation';
import { keyValueStore } from '#/platform/storage/keyValueStore';
import { EASTER_CHAT_ACTIVITY_END_TIME } from '#/relationship/gifts';
import { hapticsFeedbackLight } from '#/ui/controls/haptics';
import { GiftButton } from './GiftButton';
import { sendGoldenEggs, useFlowers, useLuckyEggs } from './useGifts';

const GOLDEN_EGG_SEEN = 'golden_egg_button_first_seen';
const FLOWER_SEEN = 'may_ball_flower_first_seen';

interface Props {
  characterId: string;
  onAnyAction: () => void;
}

/** The gifts of the season, if there is one. */
export function GiftButtons({ characterId, onAnyAction }: Props) {
  const { relationshipEnabled, isSingle, gender } = useStore(
    getChatPreloadCache(characterId),
    useShallow((chat) => ({
      relationshipEnabled: chat.relationshipEnabled,
      isSingle: isSingleChat(chat),
      gender: chat.gender,
    })),
  );
  const hasEggs = useIsEaster() && relationshipEnabled;
  const hasFlowers = useMayBallActivityActive() && isSingle;
  useEffect(markRoseSeen, []);

  return (
    <>
      {hasEggs && <GoldenEgg characterId={characterId} />}
      {hasEggs && <LuckyEgg characterId={characterId} />}
      {hasFlowers && <Flower characterId={characterId} gender={gender} onAnyAction={onAnyAction} />}
    </>
  );
}

function useIsEaster(): boolean {
  const [isEaster, setIsEaster] = useState(() => Date.now() < EASTER_CHAT_ACTIVITY_END_TIME);
  useEffect(() => {
    const left = EASTER_CHAT_ACTIVITY_END_TIME - Date.now();
    if (left >= DAY_MS) return;
    const timer = setTimeout(() => setIsEaster(false), Math.max(0, left));
    return () => clearTimeout(timer);
  }, []);
  return isEaster;
}

/** The rose has no button, but the account still keeps whether its place was seen. */
function markRoseSeen(): void {
  const key = GuideRegistryKey.RELATIONSHIP_ROSE_BUTTON_SEEN;
  if (useGuideStatusStore.getState().getValue(key) !== true) markGuideSeen(key);
}

function GoldenEgg({ characterId }: { characterId: string }) {
  const { t } = useTranslation();
  const [isFirstSeen] = useState(() => !wasSeen(GOLDEN_EGG_SEEN));
  useEffect(() => void keyValueStore.set(GOLDEN_EGG_SEEN, 'true'), []);
  return (
    <GiftButton
      id="golden-egg"
      label={t('Golden Egg')}
      picture={pictures.goldenEgg}
      expandedLabel={isFirstSeen ? t('1 Gem / Egg') : undefined}
      onSend={(quantity) => sendGoldenEggs(characterId, quantity)}
    />
  );
}

function LuckyEgg({ characterId }: { characterId: string }) {
  const { t } = useTranslation();
  const { stock, send } = useLuckyEggs(characterId);
  return (
    <GiftButton
      id="lucky-egg"
      label={t('Lucky Egg')}
      picture={pictures.luckyEgg}
      badge={String(stock)}
      hasRipple={false}
      onSend={send}
    />
  );
}

function Flower({ characterId, gender, onAnyAction }: Props & { gender: string }) {
  const { t } = useTranslation();
  const { stock, isEmpty, send } = useFlowers(characterId);

  // The price is told until the stock has once been empty.
  const price = useRedDot(FLOWER_SEEN);
  const [isFirstSeen] = useState(price.isUnseen);
  const markSeen = useEffectEvent(price.markSeen);
  useEffect(() => {
    if (isEmpty) markSeen();
  }, [isEmpty]);

  const count = stock > 999 ? '999+' : String(stock);
  const inPlaceOfCount = isFirstSeen && !price.isUnseen ? t('1 gem') : undefined;
  return (
    <GiftButton
      id="may-ball-flower"
      label={t('Flower')}
      picture={getFlowerIconSource(gender)}
      badge={stock > 0 ? count : inPlaceOfCount}
      expandedLabel={price.isUnseen && stock > 0 ? t('1 Gem / Flower') : undefined}
      onSend={(quantity) => {
        onAnyAction();
        hapticsFeedbackLight();
        return send(quantity);
      }}
    />
  );
}
