import { useNavigation, useRoute } from '@react-navigation/native';
import { type ReactNode, useState } from 'react';
import { Pressable, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { trackViewQuestsClick } from '#/analytics/questEvents';
import { EggHunt } from '#/campaigns/easter/EggHunt';
import { useTranslation } from '#/i18n/useTranslation';
import { useUserStore } from '#/stores/useUserStore';
import { AppBackground } from '#/ui/theme/AppBackground';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { useScreenFocus } from '#/ui/useScreenFocus';
import { hasQuestsPage } from '#/wallet/gemEntry';
import { GemHistoryModal } from '#/wallet/history/GemHistoryModal';
import { look } from '#/wallet/look';
import { GemPile } from '#/wallet/pictures';
import { BalanceBody } from './BalanceBody';

interface Props {
  header?: ReactNode | ((controls: { onBack: () => void; onOpenGemHistory: () => void }) => ReactNode);
  /** Without it, that of the host's route. */
  scrollInfo?: string;
  /** The host shows this tab now; without it, whether the screen is in front. */
  active?: boolean;
}

/** The balance page as one tab of another screen. */
export function UserBalance({ header, scrollInfo, active }: Props) {
  const navigation = useNavigation();
  const params: { scrollInfo?: string } | undefined = useRoute().params;
  const { top, bottom } = useSafeAreaInsets();
  const isFocused = useScreenFocus();
  const isActive = active ?? isFocused;
  const group = useUserStore((state) => state.gem_entry_exp_group_name);
  const [isHistoryOpen, setHistoryOpen] = useState(false);
  if (isHistoryOpen && !isActive) setHistoryOpen(false);

  const controls = { onBack: navigation.goBack, onOpenGemHistory: () => setHistoryOpen(true) };
  const head = typeof header === 'function' ? header(controls) : header;
  return (
    <AppBackground safeArea={false}>
      {head && <View style={{ paddingTop: top }}>{head}</View>}
      <BalanceBody
        form="tab"
        scrollInfo={isActive ? (scrollInfo ?? params?.scrollInfo) : undefined}
        instead={hasQuestsPage(group) && <QuestsRow />}
        bounces={false}
        overScrollMode="never"
        contentContainerStyle={{ paddingTop: head ? 0 : top, paddingBottom: bottom }}
      />
      <EggHunt page="balance" enabled={isActive} />
      <GemHistoryModal open={isHistoryOpen} onClose={() => setHistoryOpen(false)} />
    </AppBackground>
  );
}

function QuestsRow() {
  const { t } = useTranslation();
  const navigation = useNavigation();

  function open() {
    trackViewQuestsClick();
    navigation.navigate('MissionList');
  }

  return (
    <Pressable role="button" onPress={open} style={[look.card, look.row, styles.row]}>
      <GemPile size={s(48)} />
      <Text numberOfLines={3} style={[look.title, look.grow]}>
        {t('Complete quests to earn free gems')}
      </Text>
      <Text style={[look.title, styles.pill]}>{t('Earn Now')}</Text>
    </Pressable>
  );
}

const styles = ScaledSheet.create({
  row: { marginHorizontal: 16 },
  pill: {
    paddingHorizontal: 14,
    paddingVertical: 7,
    borderRadius: 16,
    fontSize: 13,
    backgroundColor: colors.accent,
  },
});
