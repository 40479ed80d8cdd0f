import { trackQuestClick } from '#/analytics/questEvents';
import { getShareTaskProgress } from '#/chatdata/chatMediaApi';
import { useTranslation } from '#/i18n/useTranslation';
import { useAskedOnFocus } from '#/wallet/useAskedOnFocus';
import { DailyCheckInRow } from './checkIn/DailyCheckInRow';
import { Section } from './Section';
import ShareTaskCard from './ShareTaskCard';
import { useChatsForTasks } from './useChatsForTasks';

/** What pays every day. A new user checks in on the calendar instead. */
export default function EarnGems({ isNewUserMode = false }: { isNewUserMode?: boolean }) {
  const { t } = useTranslation();
  const chats = useChatsForTasks();
  const { data: progress } = useAskedOnFocus('/material_share/task/progress', getShareTaskProgress);

  function generate() {
    trackQuestClick('daily');
    chats.open(chats.latest);
  }

  return (
    <Section title={t('Daily')}>
      {!isNewUserMode && <DailyCheckInRow />}
      <ShareTaskCard
        title={t('Generate and Share Images')}
        description={t(
          'Create images using real-time generation and share them on social media. No duplicates - earn up to 15 gems daily.',
        )}
        gemsAmount={5}
        completed={progress?.image_reward_count}
        buttonText={t('Generate')}
        onPress={generate}
      />
      <ShareTaskCard
        title={t('Generate and Share Videos')}
        description={t(
          'Create videos using real-time generation and share them on social media. No duplicates - earn up to 60 gems daily.',
        )}
        gemsAmount={20}
        completed={progress?.video_reward_count}
        buttonText={t('Generate')}
        onPress={generate}
      />
    </Section>
  );
}
