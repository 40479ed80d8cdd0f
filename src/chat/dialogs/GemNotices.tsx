import { useChatStore } from '#/chatdata/state/useChatStore';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { GemNotEnough } from './GemNotEnough';
import { useHasPageGemNotice } from './PageGemNotice';

/** A gift that costs gems has a flag of its own, and says the same. */
export function GemNotices({ characterId }: { characterId: string }) {
  const {
    gemNotEnoughModalOpen,
    goldenEasterEggNotEnoughModalOpen,
    newUserGemNotEnoughModalOpen,
    setGemNotEnoughModalOpen,
    setGoldenEasterEggNotEnoughModalOpen,
    setNewUserGemNotEnoughModalOpen,
  } = useChatModalStore();
  const isLeftToPage = useHasPageGemNotice();
  return (
    <>
      <GemNotEnough
        open={(gemNotEnoughModalOpen && !isLeftToPage) || goldenEasterEggNotEnoughModalOpen}
        onClose={() => {
          setGemNotEnoughModalOpen(false);
          setGoldenEasterEggNotEnoughModalOpen(false);
        }}
      />
      <GemNotEnough
        open={newUserGemNotEnoughModalOpen}
        onClose={() => {
          setNewUserGemNotEnoughModalOpen(false);
          useChatStore.getState().setFromNewUserGuide(true);
        }}
        newUserIn={characterId}
      />
    </>
  );
}
