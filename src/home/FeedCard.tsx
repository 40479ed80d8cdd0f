import { useNavigation } from '@react-navigation/native';
import { adaptSimulatorGameToHomeCard } from '#/games/adaptSimulatorGameToHomeCard';
import { navigateToSimulatorGame } from '#/games/navigateToSimulatorGame';
import { getSimulatorTrackingFromProject, trackSimulatorCardClick } from '#/games/simulatorCardTracking';
import type { SimulatorGame } from '#/games/simulatorGameApi';
import type { Series } from './composeFeed';
import { type BannerPlaceholder, getHomeCoverTrackingKey, type HomeFeedItem } from './feedItems';
import { cardStyle } from './feedLayout';
import { getRecommendTrackingParams } from './getRecommendTrackingParams';
import { HomeCard } from './HomeCard';
import { HomeStoryCard } from './HomeStoryCard';
import type { CardFilter } from './trackCardClick';

interface Props {
  item: Exclude<HomeFeedItem, BannerPlaceholder>;
  series: Series;
  filter: CardFilter;
  /** The cover is seen, or will never be. */
  onCoverSettled: (coverKey: string) => void;
}

/** One place of the feed, drawn by its kind. */
export function FeedCard({ item, series, filter, onCoverSettled }: Props) {
  if ('project_id' in item) return <GameCard game={item} />;
  const card = 'type' in item ? item.data : item;
  const coverKey = getHomeCoverTrackingKey(item)!;
  const shared = {
    style: cardStyle,
    logparams: filter,
    recommendTracking: getRecommendTrackingParams(item),
    onCoverDisplayReady: () => onCoverSettled(coverKey),
  };
  return 'story_id' in card ? (
    // Recommended stories don't say which series they were in.
    <HomeStoryCard item={card} fromScreen={'type' in item ? undefined : series} {...shared} />
  ) : (
    <HomeCard item={card} fromScreen={series} {...shared} />
  );
}

function GameCard({ game }: { game: SimulatorGame }) {
  const navigation = useNavigation();
  const open = () => {
    trackSimulatorCardClick({ ...getSimulatorTrackingFromProject(game), pageName: 'discover' });
    navigateToSimulatorGame(navigation, {
      projectId: String(game.project_id),
      projectName: game.name,
      versionChange: game.version_change,
    });
  };
  return <HomeCard {...adaptSimulatorGameToHomeCard(game)} style={cardStyle} onPress={open} />;
}
