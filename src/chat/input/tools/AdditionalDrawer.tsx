import { useNavigation } from '@react-navigation/native';
import Camera from 'lucide-react-native/icons/camera';
import Inbox from 'lucide-react-native/icons/inbox';
import { type ComponentProps, useEffect } from 'react';
import { Pressable, View } from 'react-native';
import Animated, { type CSSTransitionProperties, cubicBezier } from 'react-native-reanimated';
import { isNewUserById } from '#/analytics/isNewUserById';
import { sendEvent } from '#/analytics/sendEvent';
import { useTranslation } from '#/i18n/useTranslation';
import { useLinger } from '#/lib/useLinger';
import type { ChatStackParamList, StackNavigation } from '#/navigation/routeTypes';
import { Blur } from '#/platform/drawing/Blur';
import { useUserStore } from '#/stores/useUserStore';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { useBackHandler } from '#/ui/useBackHandler';
import { RedDot } from './RedDot';
import type { AdditionalTools } from './useAdditionalTools';
import { MINI_PHONE_RED_DOT_STORAGE_KEY, wasSeen } from './useRedDot';

export const ADDITIONAL_DRAWER_EXPANDED_HEIGHT = s(100);
export const ADDITIONAL_DRAWER_ANIMATION_DURATION = 220;

/** For all that moves with the drawer: a cubic ease-out. */
export const withDrawer = (
  transitionProperty: CSSTransitionProperties['transitionProperty'],
): CSSTransitionProperties => ({
  transitionProperty,
  transitionDuration: ADDITIONAL_DRAWER_ANIMATION_DURATION,
  transitionTimingFunction: cubicBezier(0.33, 1, 0.68, 1),
});

const sliding = withDrawer(['height', 'opacity', 'transform']);

interface Props {
  characterId: string;
  tools: AdditionalTools;
  open: boolean;
  onClose: () => void;
  onPolaroid: () => void;
}

/** Further tools, which open under the input. */
export function AdditionalDrawer({ characterId, tools, open, onClose, onPolaroid }: Props) {
  const { miniPhone, polaroid } = tools;
  const { t } = useTranslation();
  const navigation = useNavigation<StackNavigation<ChatStackParamList>>();
  const isDrawn = useLinger(open, ADDITIONAL_DRAWER_ANIMATION_DURATION);

  useBackHandler(open, onClose, 'nothing');
  useEffect(() => {
    if (open) sendEvent('inbox_enter_exposure', miniPhoneEvent(characterId));
  }, [open, characterId]);

  function openMiniPhone() {
    const event = miniPhoneEvent(characterId);
    onClose();
    sendEvent('inbox_enter_click', event);
    miniPhone.markSeen();
    navigation.navigate('MiniPhoneChat', { characterId, miniPhoneEnterIsFirstTime: event.is_first_time });
  }

  function openPolaroid() {
    polaroid?.markSeen();
    onClose();
    onPolaroid();
  }

  return (
    <Animated.View aria-hidden={!open} style={[styles.drawer, open ? opened : closed, sliding]}>
      {isDrawn && (
        <View style={styles.tiles}>
          <Tile icon={Inbox} label={t('Inbox')} isNew={miniPhone.isUnseen} onPress={openMiniPhone} />
          {polaroid && (
            <Tile icon={Camera} label={t('Polaroid')} isNew={polaroid.isUnseen} onPress={openPolaroid} />
          )}
        </View>
      )}
    </Animated.View>
  );
}

const miniPhoneEvent = (character_id: string) => ({
  character_id,
  platform: 'android',
  is_new: isNewUserById(useUserStore.getState().userId),
  is_first_time: wasSeen(MINI_PHONE_RED_DOT_STORAGE_KEY) ? 0 : 1,
});

interface TileProps extends Pick<ComponentProps<typeof Icon>, 'icon'> {
  label: string;
  isNew: boolean;
  onPress: () => void;
}

function Tile({ icon, label, isNew, onPress }: TileProps) {
  return (
    <Pressable role="button" aria-label={label} onPress={onPress} style={styles.tile}>
      <Blur intensity={20} seeThrough />
      {/* In a browser a bare drawing would lie under the blur. */}
      <View>
        <Icon icon={icon} size={s(40)} />
      </View>
      {isNew && <RedDot size={7} inset={11} />}
    </Pressable>
  );
}

const opened = { height: ADDITIONAL_DRAWER_EXPANDED_HEIGHT, opacity: 1, transform: [{ translateY: 0 }] };
const closed = { height: 0, opacity: 0, transform: [{ translateY: 12 }], pointerEvents: 'none' as const };

const styles = ScaledSheet.create({
  drawer: { overflow: 'hidden' },
  tiles: { flexDirection: 'row', gap: 16, paddingHorizontal: 12, paddingTop: 4 },
  tile: {
    width: 72,
    height: 72,
    borderRadius: 20,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surfaceHigh,
  },
});
