import Download from 'lucide-react-native/icons/download';
import { useState } from 'react';
import { useTranslation } from '#/i18n/useTranslation';
import { BaseShareModal } from '#/media/sharing/BaseShareModal';
import { copyLinkOption } from '#/media/sharing/shareActions';
import { ActionIcon } from '#/media/sharing/shareIcons';
import { copyShareText, platformOptions, shareOnPlatform } from '#/media/sharing/sharePlatforms';
import type { SharePlatformId } from '#/media/sharing/types';
import { useModeration } from '#/media/sharing/useModeration';
import { MediaPreview } from '#/media/viewers/MediaPreview';
import { websiteOrigin } from '#/net/website';
import { showAlert } from '#/platform/showAlert';
import { showToast } from '#/ui/toasts/showToast';
import { addressToShare, type ChatShareMedia } from './mediaItems';
import { saveChatMedia } from './saveChatMedia';
import { useShareReward } from './useShareReward';

interface Props {
  open: boolean;
  onClose: () => void;
  chatMedia: ChatShareMedia;
  /** Without one nothing is checked, and the link is the media's own address. */
  characterId?: string;
  /** Called just before an action runs. */
  onShareClick?: (type: 'save' | 'copy' | 'platform') => void;
  /** The user has come back from a share that earned gems. */
  onShareSuccess?: () => void;
}

const succeed = (text2: string) => showToast({ type: 'success', text2 });

/** The sheet that shares one picture or video of a chat. */
export function ShareModal({ open, onClose, chatMedia, characterId, onShareClick, onShareSuccess }: Props) {
  const { t } = useTranslation();
  const kind = chatMedia.content_type;
  const [isWatermarkRemoved, setWatermarkRemoved] = useState(false);
  const [sharingPlatformId, setSharingPlatformId] = useState<SharePlatformId>();
  const gate = useModeration(open, characterId ? { character_id: characterId } : undefined);
  const reward = useShareReward(open, kind, chatMedia.material_id, onShareSuccess);

  const url = addressToShare(chatMedia, isWatermarkRemoved);
  const link = characterId
    ? `${websiteOrigin}/chat/${characterId}?from_share=true&${kind}=${encodeURIComponent(url)}`
    : url;

  async function save() {
    onShareClick?.('save');
    const plea = t('Please allow access to your photo library to save media for sharing.');
    await saveChatMedia({ url, kind, prefix: 'wexly_share', plea }).catch(() => {});
  }

  async function copy() {
    onShareClick?.('copy');
    await copyShareText(link, () => succeed(t('copied_go_share')));
  }

  async function share(platform: SharePlatformId, isAwaited: () => boolean) {
    setSharingPlatformId(platform);
    onShareClick?.('platform');
    await reward.claim(platform);
    if (!isAwaited()) {
      reward.forget();
      return setSharingPlatformId(undefined);
    }
    const isShared = await shareOnPlatform(platform, link, {
      encodesText: true,
      onCopied: (id) =>
        succeed(t(id === 'discord' ? 'Link copied, opening Discord...' : 'Link copied, opening TikTok...')),
    }).catch(() => false);
    if (!isShared) {
      reward.forget();
      showAlert(t('Share Failed'), t('Unable to share content. Please try again.'));
    }
    setSharingPlatformId(undefined);
  }

  return (
    <BaseShareModal
      visible={open}
      onClose={onClose}
      title={`${t('Share')} ${t(kind === 'image' ? 'Image' : 'Video')}`}
      subtitle={t('This share does not include your chats.')}
      rewardAmount={reward.amount}
      loading={reward.amount === undefined}
      previewContent={<MediaPreview url={url} contentType={kind} />}
      showWatermarkSwitch={!chatMedia.forceWithoutWatermark}
      watermarkValue={isWatermarkRemoved}
      onWatermarkChange={setWatermarkRemoved}
      extraActions={[
        { id: 'save', name: t('Save'), icon: <ActionIcon icon={Download} />, onPress: () => gate(save) },
        copyLinkOption(() => gate(copy)),
      ]}
      platforms={platformOptions((id) => gate((isAwaited) => share(id, isAwaited)))}
      sharingPlatformId={sharingPlatformId}
    />
  );
}
