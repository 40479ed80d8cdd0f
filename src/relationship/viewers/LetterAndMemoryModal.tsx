import { useState } from 'react';
import { Text } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { CustomScrollView } from '#/ui/scrolling/CustomScrollView';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { ContentViewer, type ViewerProps } from './ContentViewer';
import { FeedbackButtons } from './FeedbackButtons';
import { PictureStrip } from './PictureStrip';
import { ViewerTip } from './ViewerWindow';

/** A letter with its picture, or an album in which each picture has its own words. */
export function LetterAndMemoryModal({ messageType, ...reward }: ViewerProps & { messageType?: string }) {
  const { t } = useTranslation();
  const [index, setIndex] = useState(0);
  const type = messageType === 'exclusive' ? 'exclusive' : 'letter';
  const title = type === 'letter' ? t('What they wrote to you') : t('Our shared memory');

  return (
    <ContentViewer {...reward} type={type} title={title}>
      {({ pages, feedbackType }) => (
        <>
          <Text style={styles.title}>{title}</Text>
          <PictureStrip pictures={pages.map((page) => page.imageUrl)} index={index} onIndex={setIndex} />
          <CustomScrollView key={index} showScrollbar contentContainerStyle={styles.words}>
            <Text style={styles.text}>{pages[index]?.content}</Text>
            <ViewerTip />
          </CustomScrollView>
          <FeedbackButtons {...reward} initialFeedbackType={feedbackType} style={styles.feedback} />
        </>
      )}
    </ContentViewer>
  );
}

const styles = ScaledSheet.create({
  title: { ...textStyles.large, textAlign: 'center', marginBottom: 20 },
  words: { paddingHorizontal: 32, gap: 24 },
  text: { fontSize: 14, lineHeight: 20, color: 'rgba(255, 255, 255, 0.85)', textAlign: 'center' },
  feedback: { paddingVertical: 20 },
});
