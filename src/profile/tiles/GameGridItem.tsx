import { useNavigation } from '@react-navigation/native';
import Gamepad from 'lucide-react-native/icons/gamepad-2';
import { useEffect } from 'react';
import { navigateToSimulatorGame } from '#/games/navigateToSimulatorGame';
import {
  getSimulatorTrackingFromCreatedItem,
  trackSimulatorCardClick,
  trackSimulatorCardExposure,
} from '#/games/simulatorCardTracking';
import type { CreatedItem } from '#/profile/types';
import { MatureBadge } from '#/ui/icons/cardBadges';
import { pinAction, type Reload } from './pinAction';
import { TileFrame } from './TileFrame';
import { TileMenu } from './TileMenu';
import { useTile } from './useTile';

interface Props {
  item: CreatedItem;
  isSelf: boolean;
  refresh: Reload;
}

const trackingOf = (item: CreatedItem) => ({
  ...getSimulatorTrackingFromCreatedItem(item),
  pageName: 'profile',
});

const resolveCoverUrl = ({ image_url, game }: CreatedItem) =>
  image_url || game?.assets?.cover?.content_url?.trim() || '';

/** A game has no review, and its owner can only pin it here. */
export function GameGridItem({ item, isSelf, refresh }: Props) {
  const navigation = useNavigation();
  const { game, game_id: id = '', is_pinned: isPinned } = item;
  const tile = useTile(`game ${id}`);
  useEffect(() => trackSimulatorCardExposure(trackingOf(item)), [item]);

  function open() {
    trackSimulatorCardClick(trackingOf(item));
    void navigateToSimulatorGame(navigation, {
      projectId: String(game?.project_id ?? id),
      projectName: game?.name,
      versionChange: game?.version_change,
    });
  }

  return (
    <TileFrame
      record={{ image_url: resolveCoverUrl(item) }}
      name={game?.name ?? ''}
      count={game?.stats?.play_count}
      countIcon={Gamepad}
      badges={game?.nsfw && <MatureBadge width={26} height={16} />}
      isPinned={isPinned}
      hasMenu={isSelf}
      onPress={open}
    >
      {isSelf && (
        <TileMenu key={id} tile={tile} actions={[pinAction(tile, { id, type: 'game', isPinned }, refresh)]} />
      )}
    </TileFrame>
  );
}
