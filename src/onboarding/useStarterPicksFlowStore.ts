import { create } from 'zustand';
import { fieldSetters } from '#/lib/fieldSetters';
import type { Orientation } from './starterPicksApi';

export type StarterPicksStep = 'orientation' | 'tags' | 'characters';

const fields = {
  step: 'orientation' as StarterPicksStep,
  orientation: null as Orientation | null,
  /** The tag whose characters are asked for. */
  selectedTagId: '',
  /** The picked character, not just the one in the middle. */
  selectedCharacterId: '',
  activeCharacterIndex: 0,
  /** A tapped tag: the character step opens when its characters are there. */
  pendingEnterTagId: null as string | null,
  /** Tags in view on the character step. */
  visibleCharacterStepTagIds: [] as string[],
  /** Continue, Start Chatting or Skip is under way. */
  loading: false,
};

/** How far a new user has come in the starter picks; emptied when they close. */
export const useStarterPicksFlowStore = create(() => ({
  ...fields,
  /** Raised at every tap on a tag card, for the picture that flies from it to the first character. */
  firstCardTransitionToken: 0,
  ...fieldSetters(fields, (change) => useStarterPicksFlowStore.setState(change)),
  bumpFirstCardTransitionToken: () =>
    useStarterPicksFlowStore.setState(({ firstCardTransitionToken }) => ({
      firstCardTransitionToken: firstCardTransitionToken + 1,
    })),
  reset: () => useStarterPicksFlowStore.setState({ ...fields, firstCardTransitionToken: 0 }),
}));
