import { useState } from 'react';
import { useTranslation } from '#/i18n/useTranslation';
import { BaseShareModal } from '#/media/sharing/BaseShareModal';
import { copyLinkOption } from '#/media/sharing/shareActions';
import { copyShareText, platformOptions, shareOnPlatform } from '#/media/sharing/sharePlatforms';
import type { SharePlatformId } from '#/media/sharing/types';
import { MediaPreview } from '#/media/viewers/MediaPreview';
import { websiteOrigin } from '#/net/website';
import { showToast } from '#/ui/toasts/showToast';

interface Props {
  visible: boolean;
  onClose: () => void;
  mediaUrl: string;
  title: string;
  characterId: string;
  portalHostName: string;
}

/** The sheet that shares a romantic moment's video. */
export function RelationshipVideoShareModal({ mediaUrl, title, characterId, ...sheet }: Props) {
  const { t } = useTranslation();
  const [sharingOn, setSharingOn] = useState<SharePlatformId>();
  const link = characterId
    ? `${websiteOrigin}/chat/${characterId}?from_share=true&video=${encodeURIComponent(mediaUrl)}`
    : mediaUrl;

  const onCopied = (id: SharePlatformId) =>
    showToast({
      type: 'info',
      text2: id === 'discord' ? t('Link copied, opening Discord...') : t('Link copied, opening TikTok...'),
    });

  async function share(id: SharePlatformId) {
    if (sharingOn) return;
    setSharingOn(id);
    const isShared = await shareOnPlatform(id, link, { onCopied, encodesText: true }).catch(() => false);
    if (!isShared) showToast({ type: 'error', text2: t('Share Failed') });
    setSharingOn(undefined);
  }

  return (
    <BaseShareModal
      {...sheet}
      title={title || t('Share')}
      previewContent={<MediaPreview url={mediaUrl} contentType="video" />}
      extraActions={[copyLinkOption(() => copyShareText(link))]}
      platforms={platformOptions(share)}
      sharingPlatformId={sharingOn}
    />
  );
}
