import { useRef } from 'react';
import { useTranslation } from '#/i18n/useTranslation';
import { BaseShareModal } from '#/media/sharing/BaseShareModal';
import { type CharacterCardHandle, CharacterCardPreview } from '#/media/sharing/CharacterCardPreview';
import { announceSaving, copyLinkOption, saveImageOption } from '#/media/sharing/shareActions';
import { copyAndReport, platformOptions, reportAndShare } from '#/media/sharing/sharePlatforms';
import { useModeration } from '#/media/sharing/useModeration';
import { isInHtml } from '#/net/characterKinds';
import { websiteOrigin } from '#/net/website';
import { shareCharacter } from '#/profile/profileApi';

interface Props {
  visible: boolean;
  onClose: () => void;
  character_id: string;
  image_url?: string;
  nickname?: string;
  face_url?: string;
  isStory?: boolean;
  contentType?: number;
}

function linkOf({ character_id, isStory, contentType }: Props): string {
  // The website's address of a story has no slash before the id.
  const page = isInHtml(contentType) ? '/custom-chat/' : isStory ? '/chat/story' : '/chat/';
  return `${websiteOrigin}${page}${character_id}?from_share=true`;
}

/** The sheet that shares a character or a story. */
export function ShareCharacter(props: Props) {
  const { visible, onClose, character_id, image_url = '', nickname = '', face_url = '' } = props;
  const { t } = useTranslation();
  const card = useRef<CharacterCardHandle>(null);
  const gate = useModeration(visible, { character_id });
  const link = linkOf(props);
  const report = () => shareCharacter({ character_id }).catch(() => {});

  function saveCard() {
    if (card.current) announceSaving(card.current.downloadImage().then(() => void report()));
  }

  return (
    <BaseShareModal
      visible={visible}
      onClose={onClose}
      title={t('Share Character')}
      previewContent={
        <CharacterCardPreview
          ref={card}
          characterImage={image_url}
          characterName={nickname}
          avatarUrl={face_url}
          shareUrl={link}
        />
      }
      extraActions={[
        saveImageOption(() => gate(saveCard)),
        copyLinkOption(() => gate(() => copyAndReport(link, report))),
      ]}
      platforms={platformOptions((id) => gate((isAwaited) => reportAndShare(id, link, report, isAwaited)))}
    />
  );
}
