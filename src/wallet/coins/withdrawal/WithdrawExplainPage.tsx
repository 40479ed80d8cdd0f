import { type ReactNode, useState } from 'react';
import { Pressable, ScrollView, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { AppBackground } from '#/ui/theme/AppBackground';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { look } from '#/wallet/look';
import { DashedLine } from './pieces';

/** What coins are, and how they become dollars or gems. */
export function WithdrawExplainPage() {
  const { t } = useTranslation();
  const [tab, setTab] = useState<'coinsToDollars' | 'coinsToGems'>('coinsToDollars');
  return (
    <AppBackground>
      <WexlyHeader title={t('Conversion Details')} />
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={look.page}>
        <View style={look.dashedCard}>
          <Text style={look.paragraph}>
            {t(
              'Wexly Coin is a virtual currency designed to reward and support outstanding creators. You will receive 3% of the gems spent by others on your content, delivered to you in the form of Coins.',
            )}
            {'\n\n'}
            {t('Coins can be converted into cash at a rate of 400:1, or exchanged into gems at a 1:1 rate.')}
          </Text>
        </View>
        <View role="tablist" style={look.row}>
          <Tab
            text={t('Coins to USD')}
            isSelected={tab === 'coinsToDollars'}
            onPress={() => setTab('coinsToDollars')}
          />
          <Tab
            text={t('Coins to Gems')}
            isSelected={tab === 'coinsToGems'}
            onPress={() => setTab('coinsToGems')}
          />
        </View>
        {tab === 'coinsToDollars' ? <ToDollars /> : <ToGems />}
      </ScrollView>
    </AppBackground>
  );
}

function ToDollars() {
  const { t } = useTranslation();
  return (
    <View>
      <Step
        number={1}
        title={t('Set Account')}
        text={t(
          'Select PayPal or a bank card as your withdrawal method. Enter your account details and complete verification.',
        )}
      />
      <Step
        number={2}
        title={t('Submit Request')}
        text={t(
          'Enter the amount you wish to withdraw and confirm. \nMinimum withdrawal amount: $100\nMaximum withdrawal amount: $1,000',
        )}
      >
        <Term
          title={t('Service fee')}
          text={`${t('Wire/Bank transfer: $5 fee')}   ${t('PayPal: $0.70 + 2% fee')}`}
        />
        <Term title={t('Tax fee')} text={t('Local regulatory tax deduction')} />
        <Term title={t('Exchange rate')} text={t('Based on real-time market rate')} />
      </Step>
      <Step
        number={3}
        title={t('Review')}
        text={t(
          'Each withdrawal request is subject to manual review, including checks for potential violations and infringements, security issues, and other related risks.',
        )}
      />
      <Step
        number={4}
        title={t('Received')}
        text={t('Funds will arrive in your account within 10 business days.')}
      />
    </View>
  );
}

function ToGems() {
  const { t } = useTranslation();
  return (
    <>
      <Text style={look.paragraph}>
        {t(
          'In addition to converting Coins into USD for withdrawal, Coins can also be exchanged for Gems at a 1:1 rate for use on the Wexly platform. The conversion takes effect instantly.',
        )}
      </Text>
      <Text style={look.paragraph}>
        {t('Enter the number of Coins you want to convert in the calculator, then tap "Exchange Now".')}
      </Text>
    </>
  );
}

const Tab = ({ text, isSelected, onPress }: { text: string; isSelected: boolean; onPress: () => void }) => (
  <Pressable role="tab" aria-selected={isSelected} onPress={onPress} style={styles.tab}>
    <Text style={isSelected ? styles.selected : styles.unselected}>{text}</Text>
    {isSelected && <View style={styles.bar} />}
  </Pressable>
);

interface StepProps {
  number: number;
  title: string;
  text: string;
  children?: ReactNode;
}

const Step = ({ number, title, text, children }: StepProps) => (
  <View style={styles.step}>
    <View style={styles.timeLine}>
      <View style={styles.dot} />
      <DashedLine isUpright />
    </View>
    <View style={styles.stepTexts}>
      <Text style={[look.note, styles.number]}>Step {number}</Text>
      <Text style={look.title}>{title}</Text>
      <Text style={look.paragraph}>{text}</Text>
      {children}
    </View>
  </View>
);

const Term = ({ title, text }: { title: string; text: string }) => (
  <View style={styles.term}>
    <Text style={styles.termTitle}>{title}:</Text>
    <Text style={look.note}>{text}</Text>
  </View>
);

const styles = ScaledSheet.create({
  tab: { flex: 1, height: 44, alignItems: 'center', justifyContent: 'center' },
  selected: { ...textStyles.heading, textAlign: 'center' },
  unselected: { ...textStyles.body, textAlign: 'center', color: colors.textMuted },
  bar: {
    position: 'absolute',
    bottom: 2,
    width: 24,
    height: 3,
    borderRadius: 2,
    backgroundColor: colors.accentLight,
  },
  step: { flexDirection: 'row', gap: 12 },
  timeLine: { alignItems: 'center', gap: 4, paddingTop: 4 },
  dot: { width: 10, height: 10, borderRadius: 5, backgroundColor: colors.accentLight },
  stepTexts: { flex: 1, gap: 4, paddingBottom: 20 },
  number: { color: colors.accentLight },
  term: { marginTop: 6, gap: 2 },
  termTitle: { ...textStyles.small, fontWeight: '600' },
});
