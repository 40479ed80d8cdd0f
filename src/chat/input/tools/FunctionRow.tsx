import { View } from 'react-native';
import { useStore } from 'zustand';
import type { SearchTracking } from '#/analytics/types';
import { useFreshChatRoleCard } from '#/character/roleCard/useChatRoleCard';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { FunctionButtons } from './FunctionButtons';
import { RoleCardSection } from './RoleCardSection';

interface Props {
  characterId: string;
  searchTracking?: SearchTracking;
  /** The user has pressed one of the controls. */
  onAnyAction: () => void;
}

/** The tools above the input. A story has none, and keeps their room. */
export function FunctionRow({ characterId, searchTracking, onAnyAction }: Props) {
  const isStory = useStore(getChatPreloadCache(characterId), (state) => state.isStory);
  const userRoleCard = useFreshChatRoleCard(isStory ? null : characterId);

  const shared = { characterId, userRoleCard, onAnyAction };
  return (
    <View style={styles.row}>
      {!isStory && <RoleCardSection {...shared} />}
      {!isStory && <FunctionButtons {...shared} searchTracking={searchTracking} />}
    </View>
  );
}

const styles = ScaledSheet.create({
  row: { height: 32, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 12 },
});
