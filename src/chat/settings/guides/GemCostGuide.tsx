import { useTranslation } from '#/i18n/useTranslation';
import { Bullet, Guide, type GuideSubject, Paragraph, Section } from './guideParts';
import { ModelCostTable, type PricedModel } from './ModelCostTable';

/** How the cost of a message follows from the model and the memory in use. */
export function GemCostGuide({ subject, models }: { subject: GuideSubject; models: PricedModel[] }) {
  const { t } = useTranslation();
  const isStory = subject === 'story';
  const isGame = subject === 'game';
  const figure = (lead: string, text: string) =>
    isGame ? <Bullet lead={lead}>{text}</Bullet> : <Bullet>{[lead, text].join(' ')}</Bullet>;
  return (
    <Guide>
      <Section title={t('Overview')}>
        <Paragraph isHighlighted>
          {t(
            'Unlike most platforms, we calculate gem cost from the exact tokens you use. No fixed tiers, no overcharges!!',
          )}
        </Paragraph>
        <Paragraph>
          {t(
            isStory
              ? "On Wexly, the gem cost of your chats depends on two main factors: The gem cost depends on the model you choose and Your Current Memory Usage (tokens), which includes your messages, multi-character background, pinned memory, and the bot's replies."
              : "On Wexly, the gem cost of your chats depends on two main factors: The gem cost depends on the model you choose and Your Current Memory Usage (tokens), which includes your messages, character background, pinned memory, and the bot's replies.",
          )}
        </Paragraph>
      </Section>
      <Section title={t('Factors that affect gem cost')}>
        <Bullet lead={t('Model chosen:')}>
          {t('Each model (e.g. Breeze, Lantern, Meridian) has its own token rate and its own minimum cost.')}
        </Bullet>
        <Bullet lead={t('Your Current Memory Usage:')}>
          {t(
            isStory
              ? "The tokens from your messages, multi-character background, pinned memory, and the bot's replies count toward Your Current Memory Usage, so the bot's Maximum Reply Length setting will also affect gem cost."
              : "The tokens from your messages, character background, pinned memory, and the bot's replies count toward Your Current Memory Usage, so the bot's Maximum Reply Length setting will also affect gem cost.",
          )}
        </Bullet>
      </Section>
      <Section title={t('Model Cost Reference Table')}>
        <Paragraph>
          {t(
            'Model Rate is the gem cost per 10,000 tokens used, while Minimum Cost is the lowest number of gems charged for any single message.',
          )}
        </Paragraph>
        <ModelCostTable models={models} isGame={isGame} />
      </Section>
      <Section title={t('Formula')}>
        <Paragraph>
          {t('Estimated Gems = Your Current Memory Usage (tokens) ÷ 10,000 × Model Rate')}
        </Paragraph>
        <Paragraph isHighlighted>
          {t("Or the model's minimum set cost. This is still cheaper than fixed-tier systems!")}
        </Paragraph>
      </Section>
      <Section title={t('Example (Top Pick)')}>
        {figure(t('Model Rate:'), t('20 gems per 10,000 tokens'))}
        {figure(t('Minimum Cost:'), t('3 gems per message.'))}
        <Section isMinor title={t('If your message uses 1,000 tokens:')}>
          <Bullet>
            {t(
              isStory ? 'Formula = 1,000 ÷ 10,000 × 20 = 2 gems.' : 'Formula = 1,000 ÷ 10,000 × 20 = 2 gems',
            )}
          </Bullet>
          <Bullet>{t("But since the model's minimum is 3 gems, you'll be charged 3 gems.")}</Bullet>
        </Section>
        <Section isMinor title={t('If your message uses 12,000 tokens:')}>
          <Bullet>{t('Formula = 12,000 ÷ 10,000 × 20 = 24 gems')}</Bullet>
          <Bullet>{t("Since this is above the minimum, you'll be charged 24 gems.")}</Bullet>
        </Section>
      </Section>
    </Guide>
  );
}
