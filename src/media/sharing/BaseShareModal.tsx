import X from 'lucide-react-native/icons/x';
import { type ReactNode, useEffect, useId, useState } from 'react';
import { Pressable, ScrollView, Text, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '#/i18n/useTranslation';
import { VerticalGradient } from '#/platform/drawing/VerticalGradient';
import { WholeWords } from '#/platform/drawing/WholeWords';
import { IconButton } from '#/ui/controls/IconButton';
import { GemIcon } from '#/ui/icons/GemIcon';
import BaseModal from '#/ui/overlays/BaseModal';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { WarmGradient } from '#/ui/theme/WarmGradient';
import { ToastHost } from '#/ui/toasts/ToastHost';
import { useCloseWithPage } from '#/ui/useCloseWithPage';
import { getStoredPlatformOrder, savePlatformOrder, sortPlatforms } from './platformOrder';
import { getDefaultPlatforms } from './sharePlatforms';
import type { ShareOption, SharePlatformId } from './types';
import { WatermarkSwitch } from './WatermarkSwitch';

interface ButtonsProps {
  /** The first buttons, always in this order. */
  extraActions?: ShareOption[];
  /** Those that the user chose last come first. */
  platforms?: ShareOption[];
  showDefaultPlatforms?: boolean;
  onDefaultPlatformPress?: (id: SharePlatformId) => unknown;
  /** This button can't be pressed. */
  sharingPlatformId?: string | null;
}

interface PanelProps extends ButtonsProps {
  onClose: () => void;
  title: string;
  subtitle?: string;
  /** The gems that sharing earns. */
  rewardAmount?: number;
  loading?: boolean;
}

interface Props extends PanelProps {
  visible: boolean;
  portalHostName?: string;
  previewContent: ReactNode;
  showWatermarkSwitch?: boolean;
  watermarkValue?: boolean;
  onWatermarkChange?: (value: boolean) => void;
}

/** What every share sheet is made of: a preview, and under it a row of the ways to share. */
export function BaseShareModal({
  visible,
  portalHostName,
  previewContent,
  showWatermarkSwitch = false,
  watermarkValue = false,
  onWatermarkChange,
  ...panel
}: Props) {
  const { top } = useSafeAreaInsets();
  const name = useId();
  useCloseWithPage(visible, panel.onClose);
  return (
    <BaseModal
      open={visible}
      onClose={panel.onClose}
      portalName={name}
      portalHostName={portalHostName}
      backgroundColor="rgba(0, 0, 0, 0.85)"
      aria-label={panel.title}
    >
      <View style={styles.layer}>
        {/* The buttons at the top of what lies beneath would shine through the switch. */}
        {showWatermarkSwitch && (
          <VerticalGradient colors={['black', 'black', 'transparent']} locations={[0, 0.15, 0.25]} />
        )}
        <View style={styles.preview}>{previewContent}</View>
        <Panel {...panel} />
        {showWatermarkSwitch && onWatermarkChange && (
          <WatermarkSwitch
            value={watermarkValue}
            onChange={onWatermarkChange}
            top={top + 16}
            left={16}
            right={16}
          />
        )}
        <ToastHost />
      </View>
    </BaseModal>
  );
}

const RISE = 300;
const SPRING = { stiffness: 320, damping: 34, mass: 1 };

function Panel({ onClose, title, subtitle, rewardAmount = 0, loading = false, ...buttons }: PanelProps) {
  const { t } = useTranslation();
  const { bottom } = useSafeAreaInsets();
  const below = useSharedValue(RISE);
  useEffect(() => below.set(withSpring(0, SPRING)), [below]);
  const rising = useAnimatedStyle(() => ({ transform: [{ translateY: below.get() }] }));

  return (
    <Animated.View style={[styles.panel, { paddingBottom: Math.max(bottom, 20) }, rising]}>
      <WarmGradient />
      <View style={styles.header}>
        <Text role="heading" numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        {rewardAmount > 0 && (
          <View style={styles.reward}>
            <GemIcon size={14} />
            <Text style={styles.name}>+{rewardAmount}</Text>
          </View>
        )}
        <IconButton icon={X} label={t('Close')} onPress={onClose} style={styles.close} />
      </View>
      {subtitle ? <Text style={styles.subtitle}>{subtitle}</Text> : null}
      <View style={styles.buttons}>
        {loading ? <Text style={styles.loading}>{t('Loading...')}</Text> : <Buttons {...buttons} />}
      </View>
    </Animated.View>
  );
}

function Buttons({
  extraActions = [],
  platforms = [],
  showDefaultPlatforms = true,
  onDefaultPlatformPress,
  sharingPlatformId,
}: ButtonsProps) {
  // Read once: the buttons must not change places under the user's finger.
  const [order] = useState(getStoredPlatformOrder);
  const offered =
    platforms.length === 0 && showDefaultPlatforms
      ? getDefaultPlatforms((id) => onDefaultPlatformPress?.(id))
      : platforms;

  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
      {[...extraActions, ...sortPlatforms(offered, order)].map(({ id, name, icon, onPress, disabled }) => {
        const isOff = disabled || id === sharingPlatformId;
        return (
          <Pressable
            key={id}
            role="button"
            disabled={isOff}
            onPress={() => {
              savePlatformOrder(id);
              onPress();
            }}
            style={[styles.button, isOff && styles.off]}
          >
            {icon}
            <WholeWords style={[styles.name, styles.whole]}>{name}</WholeWords>
          </Pressable>
        );
      })}
    </ScrollView>
  );
}

const styles = ScaledSheet.create({
  layer: { flex: 1, alignSelf: 'stretch', overflow: 'hidden' },
  preview: { flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  panel: { maxHeight: '70%', borderTopLeftRadius: 20, borderTopRightRadius: 20, overflow: 'hidden' },
  header: {
    minHeight: 40,
    marginTop: 12,
    paddingHorizontal: 56,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
  },
  title: { ...textStyles.title, fontWeight: '500', flexShrink: 1 },
  reward: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 12,
    backgroundColor: colors.surfaceHigh,
  },
  close: { position: 'absolute', right: 16 },
  subtitle: { fontSize: 12, textAlign: 'center', color: colors.textDisabled },
  buttons: { minHeight: 104, justifyContent: 'center' },
  loading: { ...textStyles.secondary, textAlign: 'center' },
  row: { paddingHorizontal: 8, paddingTop: 20 },
  button: { width: 80, alignItems: 'center', gap: 8 },
  off: { opacity: 0.5 },
  name: { fontSize: 12, textAlign: 'center', color: colors.text },
  whole: { width: '100%' },
});
