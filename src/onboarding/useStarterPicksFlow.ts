import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import useSWR, { unstable_serialize, useSWRConfig } from 'swr';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { useUserAction } from '#/account/useUserAction';
import { sendEvent } from '#/analytics/sendEvent';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import type { TextKey } from '#/i18n/i18nKey';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import type { WindowRect } from '#/platform/drawing/appWindow';
import { useUserStore } from '#/stores/useUserStore';
import { toastFailure } from '#/ui/toasts/toastFailure';
import { FirstSeenOrder } from './FirstSeenOrder';
import { homeGenderFromOrientation } from './homeGender';
import {
  completeStarterPicks,
  getStarterPicksTagCharacters,
  getStarterPicksTagCharactersKey,
  getStarterPicksTags,
  getStarterPicksTagsKey,
  type StarterPickCharacter,
  type StarterPickTag,
  submitStarterPicksOrientation,
} from './starterPicksApi';
import { useStarterPicksFlowStore } from './useStarterPicksFlowStore';

const tagId = (tag: StarterPickTag) => tag.tag_id;
const characterId = (character: StarterPickCharacter) => character.character_id;

/**
 * What the starter picks show and do. The server tells when they are open; inside, the user goes back and
 * forth freely, so the stage that the server reports never chooses the step.
 */
export function useStarterPicksFlow() {
  const navigation = useNavigation();
  const { language } = useTranslation();
  const { cache, mutate } = useSWRConfig();
  const { updateUserInfo } = useUserAction();
  const userId = useUserStore((state) => state.userId);
  const open = useUserStore(
    ({ userId, onboardingStatus: stage }) =>
      !!userId && (stage === 'orientation_selection' || stage === 'character_selection'),
  );
  const flow = useStarterPicksFlowStore();
  const { step, orientation, selectedTagId, selectedCharacterId, pendingEnterTagId, loading } = flow;

  /** Where the tapped tag card stands; the first character's picture starts from there. */
  const firstCardFromTagRef = useRef<WindowRect | null>(null);
  const prefetching = useRef(new Set<string>());
  const exposedCharacters = useRef(new Set<string>());
  const exposedStep = useRef<string>(undefined);
  const [tagOrder] = useState(() => new FirstSeenOrder());
  const [characterOrder] = useState(() => new FirstSeenOrder());

  useLayoutEffect(() => {
    if (!open) return;
    firstCardFromTagRef.current = null;
    prefetching.current.clear();
    exposedCharacters.current.clear();
    tagOrder.clear();
    // Whoever comes back begins anew.
    return () => useStarterPicksFlowStore.getState().reset();
  }, [open, tagOrder]);

  const tagsRead = useSWR(
    open && userId && orientation && step !== 'orientation'
      ? getStarterPicksTagsKey(orientation, language, userId)
      : null,
    ([, asked, inLanguage]) => getStarterPicksTags(asked, inLanguage),
    { onError: (error) => toastFailure(error, i18nKey('Failed to load starter tags.')) },
  );
  const tags = tagOrder.arrange(orientation ?? '', tagsRead.data ?? [], tagId);
  const tagName = tags.find((tag) => tag.tag_id === selectedTagId)?.tag_name ?? '';

  const charactersRead = useSWR(
    open && userId && selectedTagId ? getStarterPicksTagCharactersKey(selectedTagId, userId) : null,
    ([, tag]) => getStarterPicksTagCharacters(tag),
    {
      revalidateOnFocus: false,
      revalidateIfStale: false,
      onError: (error) => {
        flow.setPendingEnterTagId(null);
        toastFailure(error, i18nKey('Failed to load starter characters.'));
      },
    },
  );
  const characters = characterOrder.arrange(selectedTagId, charactersRead.data ?? [], characterId);
  const activeCharacter = characters[Math.min(Math.max(flow.activeCharacterIndex, 0), characters.length - 1)];

  const hasCharacters = characters.length > 0;
  useEffect(() => {
    if (!pendingEnterTagId || pendingEnterTagId !== selectedTagId || !hasCharacters) return;
    useStarterPicksFlowStore.setState({ step: 'characters', pendingEnterTagId: null });
  }, [pendingEnterTagId, selectedTagId, hasCharacters]);

  const prefetch = useEffectEvent((visibleTags: string[], user: string) => {
    for (const tag of visibleTags) {
      const key = getStarterPicksTagCharactersKey(tag, user);
      if (prefetching.current.has(tag) || cache.get(unstable_serialize(key))?.data) continue;
      prefetching.current.add(tag);
      getStarterPicksTagCharacters(tag).then(
        (found) => mutate(key, found, { revalidate: false }),
        () => prefetching.current.delete(tag),
      );
    }
  });
  const { visibleCharacterStepTagIds } = flow;
  const ready = step === 'characters' && !charactersRead.isLoading && hasCharacters;
  // biome-ignore lint/correctness/useExhaustiveDependencies: another tag gives those that failed another try
  useEffect(() => {
    if (userId && ready) prefetch(visibleCharacterStepTagIds, userId);
  }, [userId, ready, visibleCharacterStepTagIds, selectedTagId]);

  useEffect(() => {
    if (!open || exposedStep.current === step) return;
    exposedStep.current = step;
    if (step === 'orientation') sendEvent('orientation_gender_page_exposure', {});
    if (step === 'tags') sendEvent('orientation_tag_page_exposure', {});
  }, [open, step]);

  useEffect(() => {
    if (!open || step !== 'characters' || !tagName || !activeCharacter) return;
    const { character_id, nickname } = activeCharacter;
    if (exposedCharacters.current.has(character_id)) return;
    exposedCharacters.current.add(character_id);
    sendEvent('orientation_character_page_exposure', {
      tag_name: tagName,
      character_id,
      character_name: nickname,
    });
  }, [open, step, tagName, activeCharacter]);

  /** Runs one action at a time; gives whether it worked. */
  async function act(action: () => Promise<void>, fallback: TextKey): Promise<boolean> {
    if (useStarterPicksFlowStore.getState().loading) return false;
    flow.setLoading(true);
    try {
      await action();
      return true;
    } catch (error) {
      toastFailure(error, fallback);
      return false;
    } finally {
      flow.setLoading(false);
    }
  }

  async function handleOrientationContinue() {
    if (!orientation) return;
    const failure = i18nKey('Failed to continue.');
    const submitted = await act(async () => {
      sendEvent('orientation_gender_page_click', {});
      await submitStarterPicksOrientation(orientation);
      useConfigPersistStore.getState().setGender(homeGenderFromOrientation(orientation));
      useStarterPicksFlowStore.setState({ step: 'tags', selectedTagId: '', selectedCharacterId: '' });
    }, failure);
    if (submitted) updateUserInfo().catch((error) => toastFailure(error, failure));
  }

  async function handleStartChatting() {
    if (!selectedTagId || !selectedCharacterId) return;
    const character = characters.find(({ character_id }) => character_id === selectedCharacterId);
    await act(async () => {
      // The chat begins with the picture that was just tapped.
      getChatPreloadCache(selectedCharacterId).getState().setChatPreloadData({
        characterId: selectedCharacterId,
        nickname: character?.nickname,
        imageUrl: character?.image_url,
        isPartial: true,
      });
      navigation.navigate('ChatDetail', {
        screen: 'ChatDetailPage',
        params: { characterId: selectedCharacterId, fromStarterPicksStartChatting: true },
      });
      await completeStarterPicks({
        is_skip: false,
        tag_id: selectedTagId,
        character_id: selectedCharacterId,
      });
      await updateUserInfo();
    }, i18nKey('Failed to start chatting.'));
  }

  async function handleSkip() {
    await act(async () => {
      if (step === 'tags') sendEvent('orientation_tag_page_click', { scene: 'skip' });
      if (step === 'characters') sendEvent('orientation_character_page_click', { scene: 'skip' });
      await completeStarterPicks({ is_skip: true });
      await updateUserInfo();
      navigation.navigate('MainTabs', { screen: 'Home' });
    }, i18nKey('Failed to skip.'));
  }

  const canContinue =
    step === 'orientation' ? !!orientation : !!selectedCharacterId && !charactersRead.isLoading;

  return {
    open,
    step,
    loading,
    orientation,
    selectOrientation: flow.setOrientation,
    tags,
    isLoadingTags: tagsRead.isLoading,
    characters,
    isLoadingCharacters: charactersRead.isLoading,
    pendingTagId: charactersRead.isLoading ? pendingEnterTagId : null,
    selectedTagId,
    selectedCharacterId,
    activeCharacterIndex: flow.activeCharacterIndex,
    firstCardFromTagRef,
    firstCardTransitionToken: flow.firstCardTransitionToken,
    handleCharacterIndexChange: flow.setActiveCharacterIndex,
    handleVisibleTagIdsChange: flow.setVisibleCharacterStepTagIds,

    canContinue,
    handlePrimaryPress: step === 'orientation' ? handleOrientationContinue : handleStartChatting,

    handleEnterCharacters: (tag: string, sourceRect: WindowRect | null) => {
      firstCardFromTagRef.current = sourceRect;
      flow.bumpFirstCardTransitionToken();
      sendEvent('orientation_tag_page_click', {
        tag_name: tags.find(({ tag_id }) => tag_id === tag)?.tag_name ?? '',
      });
      useStarterPicksFlowStore.setState({
        selectedTagId: tag,
        selectedCharacterId: '',
        activeCharacterIndex: 0,
        pendingEnterTagId: tag,
      });
      // A second tap on a tag that failed asks for its characters again.
      if (tag === selectedTagId && charactersRead.error) charactersRead.mutate();
    },

    handleSwitchTagInCharacterStep: (tag: string) => {
      if (tag === selectedTagId) return;
      firstCardFromTagRef.current = null;
      useStarterPicksFlowStore.setState({
        pendingEnterTagId: null,
        selectedTagId: tag,
        selectedCharacterId: '',
        activeCharacterIndex: 0,
      });
    },

    handleSelectCharacter: (id: string) => {
      const index = characters.findIndex(({ character_id }) => character_id === id);
      sendEvent('orientation_character_page_click', {
        tag_name: tagName,
        character_id: id,
        character_name: characters[index]?.nickname ?? '',
      });
      flow.setSelectedCharacterId(id);
      if (index >= 0) flow.setActiveCharacterIndex(index);
    },

    handleBack: () => {
      if (loading) return;
      if (step === 'characters') {
        sendEvent('orientation_character_page_click', { scene: 'back' });
        firstCardFromTagRef.current = null;
        useStarterPicksFlowStore.setState({ pendingEnterTagId: null, step: 'tags', selectedCharacterId: '' });
      } else if (step === 'tags') {
        sendEvent('orientation_tag_page_click', { scene: 'back' });
        flow.setStep('orientation');
      }
    },

    handleSkip,
  };
}
