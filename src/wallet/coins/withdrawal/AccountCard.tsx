import { useNavigation } from '@react-navigation/native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { Pressable, Text } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { logFailure } from '#/net/logFailure';
import { requireData } from '#/net/requireData';
import { Icon } from '#/ui/icons/Icon';
import { Loading } from '#/ui/loading/Loading';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { showToast } from '#/ui/toasts/showToast';
import { getTipaltiIframeUrl, type TipaltiUserDetail, tipaltiRegister } from '#/wallet/coins/payoutApi';
import { look } from '#/wallet/look';
import { getPaymentAccountDisplay, getPaymentMethodType } from './payoutAccount';
import { MethodSign } from './pieces';

const isMissing = (account?: TipaltiUserDetail) => account?.status_text === 'NotRegistered';

interface Props {
  /** Unknown while it loads, and when that has failed. */
  account?: TipaltiUserDetail;
  isLoading: boolean;
  reload: () => Promise<TipaltiUserDetail | undefined>;
}

/** Where the money goes. It leads to the payout service's form. */
export function AccountCard({ account, isLoading, reload }: Props) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const [isOpening, start] = useOneAtATime();
  const payable = !isMissing(account) && account?.is_payable ? account : undefined;

  async function openForm() {
    try {
      if (isMissing(account ?? (await reload()))) await tipaltiRegister();
      const { setup_url } = await getTipaltiIframeUrl();
      const url = requireData(setup_url, 'The form has no address');
      if (navigation.isFocused()) navigation.navigate('WebViewPage', { url });
    } catch (error) {
      logFailure('Failed to open Tipalti iframe:', error);
      showToast({ type: 'error', text2: t('Please try again later') });
    }
  }

  function label() {
    if (isLoading) return t('Loading...');
    if (payable) return getPaymentAccountDisplay(payable);
    return t(isMissing(account) ? 'Add Withdrawal Account' : 'Account is not active');
  }

  return (
    <Pressable
      role="button"
      disabled={isLoading}
      aria-busy={isOpening}
      onPress={() => start(openForm)}
      style={[look.card, styles.card]}
    >
      {payable && <MethodSign method={getPaymentMethodType(payable)} />}
      <Text numberOfLines={1} style={[look.title, look.grow]}>
        {label()}
      </Text>
      {isLoading || isOpening ? (
        <Loading />
      ) : (
        <Icon icon={ChevronRight} size={s(20)} color={colors.textMuted} />
      )}
    </Pressable>
  );
}

const styles = ScaledSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 56 },
});
