import { useNavigation } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import ArrowRight from 'lucide-react-native/icons/arrow-right';
import Plus from 'lucide-react-native/icons/plus';
import { type ComponentProps, type ReactNode, type Ref, useRef } from 'react';
import { Pressable, Text, View } from 'react-native';
import { formatMessageAmount } from '#/campaigns/formatting';
import { useTranslation } from '#/i18n/useTranslation';
import { CoinIcon } from '#/ui/icons/CoinIcon';
import { GemIcon } from '#/ui/icons/GemIcon';
import { Icon } from '#/ui/icons/Icon';
import { Popover } from '#/ui/overlays/Popover';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import DailyCheckInModal from '#/wallet/earning/checkIn/DailyCheckInModal';
import { useCheckInPrompt } from '#/wallet/earning/checkIn/useCheckInPrompt';
import { useHasInvitationGem } from '#/wallet/earning/invitation/useHasInvitationGem';
import { look, walletColors } from '#/wallet/look';
import { useFreshWallet } from '#/wallet/useFreshWallet';
import { useCoinPopover } from './useCoinPopover';

/** The wallet's place on the own profile: the strip of gems and coins, and a new user's check-in. */
export function UserProfileGems() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { gemAmount, coinAmount } = useFreshWallet();
  const coinsBlock = useRef<View>(null);
  const checkIn = useCheckInPrompt();
  const popover = useCoinPopover();
  useHasInvitationGem();

  const openCoins = () => navigation.navigate('ProfileStack', { screen: 'UserCoins' });

  return (
    <LinearGradient
      colors={['#FF648022', '#F2B64A1A']}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 0 }}
      style={styles.strip}
    >
      <ResourceBlock
        title={t('Gems')}
        icon={<GemIcon size={s(20)} />}
        amount={gemAmount}
        textColor={walletColors.gems}
        buttonIcon={Plus}
        onButtonPress={() => navigation.navigate('UserBalance')}
      />
      <View style={styles.line} />
      <ResourceBlock
        ref={coinsBlock}
        title={t('Coins')}
        icon={<CoinIcon size={s(20)} />}
        amount={coinAmount}
        textColor={walletColors.coins}
        buttonIcon={ArrowRight}
        onButtonPress={openCoins}
      />
      <Popover
        open={popover.isOpen}
        onClose={popover.close}
        anchor={coinsBlock}
        side="above"
        aria-label={t('Coins')}
      >
        <Pressable
          role="button"
          onPress={() => {
            popover.close();
            openCoins();
          }}
          style={styles.hint}
        >
          <Text style={styles.hintText}>{t('Coins will soon be redeemable for USD. Take a look!')}</Text>
        </Pressable>
      </Popover>
      <DailyCheckInModal {...checkIn} />
    </LinearGradient>
  );
}

interface BlockProps {
  ref?: Ref<View>;
  title: string;
  icon: ReactNode;
  amount: number;
  textColor: string;
  buttonIcon: ComponentProps<typeof Icon>['icon'];
  onButtonPress: () => void;
}

/** All of it is the button; the pill only says so. */
const ResourceBlock = ({ ref, title, icon, amount, textColor, buttonIcon, onButtonPress }: BlockProps) => (
  <Pressable ref={ref} role="button" onPress={onButtonPress} style={styles.block}>
    <Text numberOfLines={2} style={look.note}>
      {title}
    </Text>
    <View style={look.row}>
      {icon}
      <Text style={[styles.amount, { color: textColor }]}>{formatMessageAmount(amount)}</Text>
    </View>
    <View style={styles.pill}>
      <Icon icon={buttonIcon} size={s(14)} />
    </View>
  </Pressable>
);

const styles = ScaledSheet.create({
  strip: { flexDirection: 'row', borderRadius: 14 },
  line: { width: 1, marginVertical: 18, backgroundColor: colors.divider },
  block: { flex: 1, alignItems: 'center', gap: 4, padding: 10 },
  amount: textStyles.title,
  pill: { paddingHorizontal: 18, paddingVertical: 3, borderRadius: 10, backgroundColor: colors.surfaceHigh },
  hint: { maxWidth: 210, padding: 12, borderRadius: 12, backgroundColor: colors.scrimDense },
  hintText: textStyles.small,
});
