import { Image } from 'expo-image';
import FileText from 'lucide-react-native/icons/file-text';
import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { shareMsgStats } from '#/chatdata/chatApi';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { getMessagesFromIds } from '#/chatdata/state/getMessagesFromIds';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { sequenceNumber } from '#/chatdata/state/mergeMessages';
import { useTranslation } from '#/i18n/useTranslation';
import { saveMediaToStorage } from '#/media/saveMediaToStorage';
import { BaseShareModal } from '#/media/sharing/BaseShareModal';
import { announceSaving, copyLinkOption, saveImageOption } from '#/media/sharing/shareActions';
import { ActionIcon } from '#/media/sharing/shareIcons';
import { copyAndReport, platformOptions, reportAndShare } from '#/media/sharing/sharePlatforms';
import { useModeration } from '#/media/sharing/useModeration';
import { logFailure } from '#/net/logFailure';
import { websiteOrigin } from '#/net/website';
import { releaseCapture } from '#/platform/pictures/captureView';
import { useUserStore } from '#/stores/useUserStore';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { AppChatListShare } from './AppChatListShare';
import { downloadSelectedMessages } from './exportChatTxt';
import { uploadCard } from './uploadCard';

interface Props {
  visible: boolean;
  onClose: () => void;
  chatKey: string;
  /** In the order in which they were ticked. */
  ids: string[];
}

/**
 * The sheet that shares chosen messages, mounted for one opening. Their card is captured and uploaded, and then
 * captured again with the uploaded picture's address in its QR code.
 */
export function ShareChatMessage({ visible, onClose, chatKey, ids }: Props) {
  const { t, language } = useTranslation();
  const { isStory, nickname } = useStore(getChatPreloadCache(chatKey));
  // What is checked is what the card shows.
  const [messages] = useState(() => getMessagesFromIds(chatKey, ids));
  const [card, setCard] = useState<string>();
  const [shareImageUrl, setShareImageUrl] = useState<string>();
  const gate = useModeration(
    visible,
    { character_id: chatKey, messages: messages.map((row) => row.content) },
    'refused',
  );

  useEffect(() => {
    if (visible && card && !shareImageUrl) return uploadCard(card, setShareImageUrl);
  }, [visible, card, shareImageUrl]);
  // Its file stays until it is saved: the next capture, or the end of the sheet, may come before that.
  const saving = useRef<Promise<unknown>>(Promise.resolve());
  useEffect(() => (card ? () => void saving.current.then(() => releaseCapture(card)) : undefined), [card]);

  const image = shareImageUrl ? `&image=${encodeURIComponent(shareImageUrl)}` : '';
  const linkTo = (page: string) =>
    `${websiteOrigin.replace(/\/$/, '')}/${language}/chat/${page}?from_share=true${image}`;
  // The website's address of a story has no slash before the id; the card's code has no "story" at all.
  const link = linkTo(isStory ? `story${chatKey}` : chatKey);

  async function report(channel: string) {
    const rows = getMsgCache(chatKey).getState().messages;
    const sequences = ids.map((id) => sequenceNumber(rows[id] ?? {})).filter(Boolean);
    await shareMsgStats(chatKey, isStory ? 'story' : 'character', sequences, channel).catch((error) =>
      logFailure('Share API error:', error),
    );
  }

  async function save() {
    if (!card) return;
    const saved = announceSaving(saveMediaToStorage(card, 'image').then(() => void report('image')));
    saving.current = Promise.all([saving.current, saved]);
    await saved;
  }

  async function exportText() {
    await downloadSelectedMessages(chatKey, ids, useUserStore.getState().nickname, nickname);
    await report('download');
  }

  return (
    <>
      <BaseShareModal
        visible={visible}
        onClose={onClose}
        title={t('Share')}
        previewContent={<CardPreview key={card} file={card} />}
        extraActions={[
          saveImageOption(() => gate(save)),
          {
            id: 'download',
            name: t('Download'),
            icon: <ActionIcon icon={FileText} />,
            onPress: () => gate(exportText),
          },
          copyLinkOption(() => gate(() => copyAndReport(link, () => report('link')))),
        ]}
        platforms={platformOptions((id) =>
          gate((isAwaited) => reportAndShare(id, link, () => report(id), isAwaited)),
        )}
      />
      {visible && (
        <AppChatListShare
          chatKey={chatKey}
          messages={messages}
          link={linkTo(chatKey)}
          onImageGenerated={setCard}
        />
      )}
    </>
  );
}

function CardPreview({ file }: { file?: string }) {
  const { t } = useTranslation();
  const [isSettled, setSettled] = useState(false);
  return (
    <View style={styles.preview}>
      {file && (
        <Image
          source={file}
          contentFit="contain"
          onLoad={() => setSettled(true)}
          onError={() => setSettled(true)}
          style={StyleSheet.absoluteFill}
          accessibilityLabel={t('Image')}
        />
      )}
      {!isSettled && <ActivityIndicator aria-label={t('Loading')} size="large" color="white" />}
    </View>
  );
}

const styles = ScaledSheet.create({
  preview: {
    width: '90%',
    maxWidth: 330,
    height: 450,
    maxHeight: '94%',
    borderRadius: 12,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
