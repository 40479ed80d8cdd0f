import { useState } from 'react';
import type { FeedMedia } from '#/feed/showcase/feedMedia';
import { incrementVideoShare } from '#/feed/showcase/videoServiceApi';
import { i18n } from '#/i18n/i18n';
import { useTranslation } from '#/i18n/useTranslation';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { PhotoPermissionError, saveMediaToStorage } from '#/media/saveMediaToStorage';
import { BaseShareModal } from '#/media/sharing/BaseShareModal';
import { copyLinkOption } from '#/media/sharing/shareActions';
import { copyShareText, platformOptions, shareOnPlatform } from '#/media/sharing/sharePlatforms';
import type { SharePlatformId } from '#/media/sharing/types';
import { useModeration } from '#/media/sharing/useModeration';
import { MediaPreview } from '#/media/viewers/MediaPreview';
import { websiteOrigin } from '#/net/website';
import { showToast } from '#/ui/toasts/showToast';

function shareLinkOf({ id, video_url, thumbnail_url, character_nickname }: FeedMedia): string {
  const query = new URLSearchParams({ from_share: 'true', v: video_url });
  if (thumbnail_url) query.append('p', thumbnail_url);
  if (character_nickname) query.append('n', character_nickname);
  return `${websiteOrigin}/reel/${id}?${query}`;
}

const inform = (text2: string) => showToast({ type: 'info', text2 });

const countShare = ({ id }: FeedMedia) => incrementVideoShare(id).catch(() => {});

const copyLink = (media: FeedMedia) =>
  copyShareText(shareLinkOf(media), () => {
    inform(i18n.t('copied_go_share'));
    countShare(media);
  });

/** The media goes to the gallery first, where the other app finds it. */
async function handOff(media: FeedMedia, platform: SharePlatformId, isAwaited: () => boolean): Promise<void> {
  try {
    await saveMediaToStorage(media.video_url, media.media_type);
  } catch (error) {
    const failure = i18n.t(media.media_type === 'image' ? 'Failed to save image' : 'Failed to save');
    const text2 = error instanceof PhotoPermissionError ? i18n.t('No photo library permission') : failure;
    return showToast({ type: 'error', text2 });
  }
  inform(i18n.t('Saved'));
  if (!isAwaited()) return;
  const isShared = await shareOnPlatform(platform, shareLinkOf(media), {
    encodesText: true,
    onCopied: (id) =>
      inform(i18n.t(id === 'discord' ? 'Link copied, opening Discord...' : 'Link copied, opening TikTok...')),
  });
  if (isShared) await countShare(media);
}

interface Props {
  media: FeedMedia;
  visible: boolean;
  onClose: () => void;
}

export function MediaShareModal({ media, visible, onClose }: Props) {
  const { t } = useTranslation();
  const gate = useModeration(visible, { character_id: media.id }, 'refused');
  const [isHandingOff, handOffOnce] = useOneAtATime(visible);
  const [platform, setPlatform] = useState<SharePlatformId>();

  const share = (id: SharePlatformId) =>
    handOffOnce((isAwaited) => {
      setPlatform(id);
      return handOff(media, id, isAwaited).catch(() => {});
    });

  return (
    <BaseShareModal
      visible={visible}
      onClose={onClose}
      title={t('Share')}
      previewContent={<MediaPreview url={media.video_url} contentType={media.media_type} />}
      extraActions={[copyLinkOption(() => gate(() => copyLink(media)))]}
      platforms={platformOptions((id) => gate(() => share(id)))}
      sharingPlatformId={isHandingOff ? platform : null}
    />
  );
}
