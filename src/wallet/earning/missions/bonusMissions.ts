/** The bonus missions, each by itself. One that is not offered to this user is missing. */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { sendEvent } from '#/analytics/sendEvent';
import { i18n } from '#/i18n/i18n';
import { useTranslation } from '#/i18n/useTranslation';
import { keyValueStore } from '#/platform/storage/keyValueStore';
import { useUserStore } from '#/stores/useUserStore';
import { showToast } from '#/ui/toasts/showToast';
import { useScreenFocus } from '#/ui/useScreenFocus';
import type { useCollectedChannels } from '#/wallet/earning/useCollectedChannels';
import { CollectGemChannel, CommentTaskStatus, type RoleCardVideoActivityInfo } from '#/wallet/types';
import { useAskedOnFocus } from '#/wallet/useAskedOnFocus';
import * as api from '#/wallet/walletApi';
import type { Mission } from './MissionBonus';
import { useClaim } from './useClaim';

type Channels = ReturnType<typeof useCollectedChannels>;

const claimFrom = (channels: Channels, channel: CollectGemChannel) => ({
  isAsking: channels.isAsking,
  isClaimed: channels.isCollected(channel),
  claim: () => channels.collect(channel),
});

export function useDownloadMission(channels: Channels): Mission | undefined {
  const { t } = useTranslation();
  const hasFreeModelChat = useUserStore((state) => state.hasFreeModelChat);
  if (hasFreeModelChat) return undefined;
  return {
    ...claimFrom(channels, CollectGemChannel.DownloadApp),
    id: 'download',
    title: t('Download APP'),
    description: t('Download APP and log in to your account to receive a large amount of gems.'),
    gems: 30,
  };
}

export function useVideoMission(onGenerate: (info: RoleCardVideoActivityInfo) => void): Mission | undefined {
  const { t } = useTranslation();
  const { state: info, ...reward } = useClaim(
    api.roleCardVideoActivityInfoUrl,
    api.getRoleCardVideoActivityInfo,
    api.getAutoVideoGenerateBonus,
  );
  if (!info?.is_activity_reach_range) return undefined;
  return {
    ...reward,
    id: 'video',
    title: t('Create an Interactive Video'),
    description: t('Upload a role card with an image to generate an interactive video with your character.'),
    gems: 120,
    todo: info.has_generated_video ? undefined : { text: t('Generate'), go: () => onGenerate(info) },
  };
}

export function useWidgetMission(channels: Channels): Mission {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const [wasOpenedByWidget] = useState(() => keyValueStore.getString('widget_open_new') === 'true');
  const isAway = useRef(false);

  useEffect(
    () =>
      navigation.addListener('focus', () => {
        if (!isAway.current) return;
        isAway.current = false;
        const text2 = i18n.t('Open the app from the widget to complete the task and earn Gems.');
        showToast({ type: 'info', text2, visibilityTime: 3000 });
      }),
    [navigation],
  );

  function go() {
    isAway.current = true;
    navigation.navigate('SettingStack', { screen: 'Widget' });
  }

  return {
    ...claimFrom(channels, CollectGemChannel.SystemWidgetClaim),
    id: 'widget',
    title: t('Add a Widget'),
    description: t('Open the app from the widget to earn Gems.'),
    gems: 10,
    todo: wasOpenedByWidget ? undefined : { text: t('Add Widget'), go },
  };
}

const askCoinClaim = async () => ({ has_claimed: await api.getCoinExchangeGemsHasClaimed() });

export function useCoinMission(): Mission {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const progress = useAskedOnFocus(api.coinExchangeGemsProgressUrl, api.getCoinExchangeGemsProgress);
  const exchanged = progress.data ?? 0;
  const reward = useClaim(api.coinExchangeGemsHasClaimedUrl, askCoinClaim, api.getCoinExchangeGemsBonus);
  const go = () => navigation.navigate('ProfileStack', { screen: 'UserCoins' });
  return {
    ...reward,
    isAsking: progress.isAsking || reward.isAsking,
    id: 'coinExchange',
    title: t('Exchange 100 Coins to Gems : {{xx}}/100', { xx: exchanged }),
    description: t("Use 100 coins to complete the task. Tap 'Exchange' to learn how to earn and use coins."),
    gems: 20,
    todo: exchanged >= 100 ? undefined : { text: t('Exchange'), go },
  };
}

/** Told once for each user on this device. */
function reportCommentWritten(): void {
  const key = `task_write_comment_complete_${useUserStore.getState().userId}`;
  if (keyValueStore.getString(key) === 'true') return;
  keyValueStore.set(key, 'true');
  sendEvent('task_write_comment_complete');
}

/** Unlike the others it leaves as soon as it is claimed. */
export function useCommentMission(onComment: () => void): Mission | undefined {
  const { t } = useTranslation();
  const isFocused = useScreenFocus();
  const status = useAskedOnFocus(api.commentTaskStatusUrl, api.getCommentTaskStatus).data?.status;
  const isWritten = status === CommentTaskStatus.COMPLETED;
  const reward = useClaim(
    isWritten ? api.commentBonusHasClaimedUrl : null,
    api.getCommentBonusHasClaimed,
    api.claimCommentTaskBonus,
  );
  const isOffered = (isWritten || status === CommentTaskStatus.PENDING) && !reward.isClaimed;

  useEffect(() => {
    if (isFocused && isOffered) sendEvent('task_write_comment_exposure');
  }, [isFocused, isOffered]);
  useEffect(() => {
    if (isWritten) reportCommentWritten();
  }, [isWritten]);

  if (!isOffered) return undefined;
  return {
    id: 'comment',
    title: t('Write a Comment'),
    description: t('Write a thoughtful comment (at least 10 words) for a character.'),
    gems: 10,
    isAsking: reward.isAsking,
    isClaimed: false,
    todo: isWritten ? undefined : { text: t('Comment'), go: onComment },
    claim: () => reward.claim().then(() => sendEvent('task_write_comment_reward_claim')),
  };
}
