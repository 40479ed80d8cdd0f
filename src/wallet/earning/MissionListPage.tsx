import { useNavigation } from '@react-navigation/native';
import { useTranslation } from '#/i18n/useTranslation';
import type { StackNavigation } from '#/navigation/routeTypes';
import { KeyboardAwareScrollView } from '#/platform/keyboard/KeyboardAwareScrollView';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { AppBackground } from '#/ui/theme/AppBackground';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { useNewUserCheckInInfo } from './checkIn/useCheckIn';
import { EarningSections } from './EarningSections';

/** The ways to earn gems on a page of their own. Its arrow leads to the balance. */
export function MissionListPage() {
  const { t } = useTranslation();
  const navigation = useNavigation<StackNavigation>();
  const checkInInfo = useNewUserCheckInInfo();
  return (
    <AppBackground>
      <WexlyHeader title={t('Quests')} onLeftPress={() => navigation.replace('UserBalance')} />
      <KeyboardAwareScrollView
        bottomOffset={40}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.content}
      >
        <EarningSections checkInInfo={checkInInfo} />
      </KeyboardAwareScrollView>
    </AppBackground>
  );
}

const styles = ScaledSheet.create({ content: { paddingTop: 18, paddingBottom: 100 } });
