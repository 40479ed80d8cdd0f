import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { getPolaroidFreeCount } from '#/campaigns/ball/polaroidApi';
import { useChatRoleCard } from '#/character/roleCard/useChatRoleCard';
import { i18n } from '#/i18n/i18n';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { AppRespCode, lacksGemsForGift, resultCodeOf } from '#/net/apiResponse';
import { getUserRoleCard } from '#/net/catalogueApi';
import { DoubtError } from '#/net/sendOnce';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { showToast } from '#/ui/toasts/showToast';
import { useScreenFocus } from '#/ui/useScreenFocus';
import { useSubscribeState } from '#/wallet/useSubscribeState';
import { refreshWallet } from '#/wallet/useUserWallet';
import { type Development, developPolaroid } from './developPolaroid';

const FILM_PRICE = 20;
/** The mask goes after this time at the latest, should its animation not end. */
const MASK_MS = 4200;

type Step = 'idle' | 'confirm' | 'look' | 'editing' | 'developing' | 'unsupported' | 'failed';

export type Polaroid = ReturnType<typeof usePolaroid>;

const showGemShortage = () => useChatModalStore.getState().setGemNotEnoughModalOpen(true);

/** The way from the polaroid's entry to its picture, one step on screen at a time. */
export function usePolaroid(characterId: string, isOffered: boolean) {
  const navigation = useNavigation();
  const isInFront = useScreenFocus();
  const roleCard = useChatRoleCard(isOffered ? characterId : null);
  const [step, setStep] = useState<Step>('idle');
  const [freeFilms, setFreeFilms] = useState(0);
  const [, start] = useOneAtATime();
  const development = useRef<Development>(undefined);
  useEffect(() => () => development.current?.stop(), []);

  const open = () =>
    start(() =>
      Promise.all([getPolaroidFreeCount(), refreshWallet()]).then(
        ([films]) => {
          setFreeFilms(Math.max(0, Number(films?.free_count) || 0));
          if (navigation.isFocused()) setStep('confirm');
        },
        () => showToast({ type: 'error', text2: i18n.t('Failed to get free films') }),
      ),
    );

  function confirm() {
    if (roleCard.isLoading) {
      showToast({ type: 'info', text2: i18n.t('Loading Role Card'), visibilityTime: 1200 });
    } else if (freeFilms === 0 && useSubscribeState.getState().userWalletInfo.gemAmount < FILM_PRICE) {
      setStep('idle');
      showGemShortage();
    } else if (!roleCard.data?.role_pic_url) setStep('look');
    else void generate();
  }

  const generate = () => start(develop);

  async function develop() {
    development.current?.stop();
    development.current = developPolaroid(characterId);
    setStep('developing');
    await development.current.answered.catch((error) => {
      if (error instanceof DoubtError) {
        showToast({ type: 'error', text2: i18n.t('Operation Failed') });
        return setStep('idle');
      }
      if (lacksGemsForGift(error)) {
        showGemShortage();
        return setStep('idle');
      }
      setStep(resultCodeOf(error) === AppRespCode.CodeInternalError ? 'unsupported' : 'failed');
    });
  }

  function closeMask() {
    development.current?.noteMaskClosed();
    setStep((now) => (now === 'developing' ? 'idle' : now));
  }
  const onMaskTime = useEffectEvent(closeMask);
  useEffect(() => {
    if (step !== 'developing') return;
    const timer = setTimeout(() => onMaskTime(), MASK_MS);
    return () => clearTimeout(timer);
  }, [step]);

  function editRoleCard() {
    setStep('editing');
    const params = roleCard.data ? { character_id: characterId } : { applyToCharacter: characterId };
    navigation.navigate('ProfileStack', { screen: 'EditRoleCard', params });
  }

  // Back from the editor with a look, the shot is taken without another question.
  const isEditing = useEffectEvent(() => step === 'editing');
  const afterEditing = useEffectEvent((hasLook: boolean) => (hasLook ? void generate() : setStep('idle')));
  useEffect(() => {
    if (!isInFront || !isEditing()) return;
    let isCurrent = true;
    getUserRoleCard({ character_id: characterId })
      .catch(() => null)
      .then((card) => isCurrent && afterEditing(!!card?.role_pic_url));
    return () => {
      isCurrent = false;
    };
  }, [isInFront, characterId]);

  return { step, freeFilms, open, confirm, generate, editRoleCard, closeMask, close: () => setStep('idle') };
}
