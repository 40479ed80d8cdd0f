import List from 'lucide-react-native/icons/list';
import { useState } from 'react';
import { EggHunt } from '#/campaigns/easter/EggHunt';
import { useTranslation } from '#/i18n/useTranslation';
import type { RootStackParamList, StackScreenProps } from '#/navigation/routeTypes';
import { IconButton } from '#/ui/controls/IconButton';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { AppBackground } from '#/ui/theme/AppBackground';
import { GemHistoryModal } from '#/wallet/history/GemHistoryModal';
import { BalanceBody } from './BalanceBody';

export function UserBalancePage({ route }: StackScreenProps<RootStackParamList, 'UserBalance'>) {
  const { t } = useTranslation();
  const [isHistoryOpen, setHistoryOpen] = useState(false);
  return (
    <AppBackground>
      <WexlyHeader
        rightButton={<IconButton icon={List} label={t('Gem History')} onPress={() => setHistoryOpen(true)} />}
        style={{ justifyContent: 'space-between' }}
      />
      <BalanceBody form="route" scrollInfo={route.params?.scrollInfo} />
      <EggHunt page="balance" />
      <GemHistoryModal open={isHistoryOpen} onClose={() => setHistoryOpen(false)} />
    </AppBackground>
  );
}
