/*
 * Offers a game's page on the website for sharing: as a picture card, as a copied link, or through
 * a platform. The same link serves all three, and each way is given the report that tells the
 * service of a share.
 */
import { useRef } from 'react';
import { shareGame } from '#/games/playerApi';
import { useTranslation } from '#/i18n/useTranslation';
import { BaseShareModal } from '#/media/sharing/BaseShareModal';
import { type CharacterCardHandle, CharacterCardPreview } from '#/media/sharing/CharacterCardPreview';
import { announceSaving, copyLinkOption, saveImageOption } from '#/media/sharing/shareActions';
import { copyAndReport, platformOptions, shareOnPlatform } from '#/media/sharing/sharePlatforms';
import { websiteOrigin } from '#/net/website';

interface Props {
  visible: boolean;
  onClose: () => void;
  gameId: string;
  gameName: string;
  imageUrl: string;
}

export function ShareGame({ visible, onClose, gameId, gameName, imageUrl }: Props) {
  const { t } = useTranslation();
  // Filled by the preview once it is mounted. Until then a tap on saving the image does nothing.
  const card = useRef<CharacterCardHandle>(null);
  const link = `${websiteOrigin}/world/${gameId}`;
  // A failed report is swallowed, so that it can't disturb the sharing itself.
  const report = () => void shareGame(gameId).catch(() => {});

  return (
    <BaseShareModal
      visible={visible}
      onClose={onClose}
      title={t('Share')}
      previewContent={
        <CharacterCardPreview
          ref={card}
          characterImage={imageUrl}
          characterName={gameName}
          avatarUrl={imageUrl}
          shareUrl={link}
        />
      }
      extraActions={[
        saveImageOption(() => card.current && announceSaving(card.current.downloadImage().then(report))),
        copyLinkOption(() => copyAndReport(link, report)),
      ]}
      platforms={platformOptions((id) => {
        // Sent before the platform is opened, so it counts the attempt; the image is reported only
        // after its download has succeeded.
        report();
        return shareOnPlatform(id, link);
      })}
    />
  );
}
