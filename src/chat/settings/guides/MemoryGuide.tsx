import { useTranslation } from '#/i18n/useTranslation';
import { Bullet, Guide, type GuideSubject, Paragraph, Section } from './guideParts';

/** What memory is, and how the memory in use differs from its limit. */
export function MemoryGuide({ subject }: { subject: GuideSubject }) {
  const { t } = useTranslation();
  const isStory = subject === 'story';
  return (
    <Guide>
      <Section title={t('What is Memory?')}>
        <Paragraph>
          {t(
            isStory
              ? "On Wexly, Memory is measured in tokens. A token is a small unit of text (like a word fragment) that counts toward how much memory is used. This includes your messages, multi-character background, pinned memory and the bot's replies."
              : "On Wexly, Memory is measured in tokens. A token is a small unit of text (like a word fragment) that counts toward how much memory is used. This includes your messages, character background, pinned memory and the bot's replies.",
          )}
        </Paragraph>
      </Section>
      <Section title={t('Two Types of Memory')}>
        <Section isMinor title={`🔔  ${t('Your Current Memory Usage')}`}>
          <Bullet>
            {t(
              isStory
                ? 'The actual tokens being used from your ongoing conversation, multi-character background, and pinned memory.'
                : 'The actual tokens being used from your ongoing conversation, character background, and pinned memory.',
            )}
          </Bullet>
          <Bullet>{t('This is the number directly linked to gem consumption.')}</Bullet>
          <Bullet isHighlighted>{t('It always stays at or below your Max Memory Limit setting.')}</Bullet>
        </Section>
        <Section isMinor title={`🔔  ${t('Max Memory Limit')}`}>
          <Bullet>
            {t(
              isStory
                ? 'For a multi-character story, the smallest Max Memory follows from the tokens of its background and cannot be set lower. It differs from story to story.'
                : 'The maximum limit you allow the chat to remember.',
            )}
          </Bullet>
          <Bullet>{t('This is a cap you choose (e.g. 20k, 50k, 100k tokens).')}</Bullet>
          <Bullet>{t('This does not decide gem cost. It only restricts how far memory can grow.')}</Bullet>
          <Bullet isHighlighted>{t('Your Current Memory Usage will never exceed this cap.')}</Bullet>
        </Section>
        {subject !== 'game' && (
          <Section isMinor title={`🔔  ${t('Apply to all characters')}`}>
            <Bullet>
              {t(
                "Turning it off asks you to confirm. From then on, a change to this character's memory limit is for this character alone and leaves the others as they are.",
              )}
            </Bullet>
            <Bullet>
              {t(
                'Turning it on returns this character to the shared setting. When you tap Save, the current memory limit is applied to all your characters at once.',
              )}
            </Bullet>
          </Section>
        )}
      </Section>
    </Guide>
  );
}
