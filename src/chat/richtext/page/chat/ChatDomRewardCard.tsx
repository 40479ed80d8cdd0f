import { act } from '#/chat/richtext/page/host';
import { sp } from '#/chat/richtext/page/scale';
import type { DomSnapshotData } from '#/chat/richtext/protocol';

export type RewardLook = Pick<
  DomSnapshotData,
  'rewardCardAssets' | 'rewardCardLabels' | 'backgroundImageUrl'
>;

/** How the character's picture lies on the cards that show it. */
const photosOf: Partial<Record<string, { left: number; top: number; turn: number; radius: number }[]>> = {
  relationship_memory_album: [
    { left: 8, top: 4, turn: -10, radius: 6 },
    { left: 18, top: 4, turn: -2, radius: 6 },
    { left: 28, top: 7, turn: 15, radius: 6 },
  ],
  relationship_letter_with_image: [{ left: 8, top: 8, turn: -6, radius: 4 }],
};

function readReward(content: string) {
  try {
    const { type, reward_code } = JSON.parse(content);
    return { rewardType: String(type ?? ''), rewardCode: String(reward_code ?? '') };
  } catch {
    return undefined;
  }
}

export function ChatDomRewardCard({
  content,
  rewardCardAssets,
  rewardCardLabels: labels,
  backgroundImageUrl: picture,
}: RewardLook & { content: string }) {
  const reward = readReward(content);
  if (!reward) return null;
  const { rewardType, rewardCode } = reward;
  const assets = rewardCardAssets?.[rewardType];
  const label = labels.typeLabels[rewardType] ?? labels.fallbackLabel;
  const open = () => act('onOpenReward', reward);

  if (!assets) {
    return (
      <button type="button" className="reward-card plain" onClick={open}>
        <strong>{label}</strong>
        <span className="reward-link">{labels.viewNow} ›</span>
      </button>
    );
  }

  const size = { width: sp(assets.width), height: sp(assets.height) };
  const ground = assets.bgUri && <img className="reward-ground" src={assets.bgUri} alt="" />;
  const icon = assets.iconUri && <img className="reward-icon" src={assets.iconUri} alt="" />;
  if (rewardType === 'relationship_gem_refund') {
    return (
      <div className="reward-card gems" style={size}>
        {ground}
        {icon}
        {labels.gemTextTemplate.replace('__GEM_NUM__', () => rewardCode.split('_').at(-1)!)}
      </div>
    );
  }

  const photos = picture ? photosOf[rewardType] : undefined;
  return (
    <button
      type="button"
      className="reward-card"
      style={{ ...size, paddingLeft: sp(assets.contentPaddingLeft) }}
      onClick={open}
    >
      {ground}
      {photos?.map(({ left, top, turn, radius }) => (
        <img
          key={left}
          className="reward-photo"
          src={picture}
          alt=""
          style={{ left: sp(left), top: sp(top), borderRadius: sp(radius), transform: `rotate(${turn}deg)` }}
        />
      )) ?? icon}
      <span>{label}</span>
      <span className="reward-link">
        {labels.viewNow}
        {assets.arrowUri && <img src={assets.arrowUri} alt="" />}
      </span>
    </button>
  );
}
