import ImagePlus from 'lucide-react-native/icons/image-plus';
import { useEffect } from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import { GuideRegistryKey } from '#/account/guideStatus';
import { markGuideSeen, useFirstTimeGuide } from '#/account/useFirstTimeGuide';
import { useTranslation } from '#/i18n/useTranslation';
import { useAppWindow } from '#/platform/drawing/appWindow';
import { VerticalGradient } from '#/platform/drawing/VerticalGradient';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';

const GUIDE = GuideRegistryKey.CHAT_FIRST_BACKGROUND_TIP;
const SHOWN_MS = 5000;

const shade = { colors: [colors.scrim, colors.scrim, 'rgba(0, 0, 0, 0)'], locations: [0, 0.5, 1] } as const;

const dismiss = () => markGuideSeen(GUIDE);

/** Tells once that the background can be changed. Its time runs on any profile, also where it isn't drawn. */
export function BackgroundTip({ applies }: { applies: boolean }) {
  const { t } = useTranslation();
  const { width } = useAppWindow();
  const { isDue } = useFirstTimeGuide(GUIDE);
  useEffect(() => {
    if (!isDue) return;
    const timer = setTimeout(dismiss, SHOWN_MS);
    return () => clearTimeout(timer);
  }, [isDue]);

  if (!isDue || !applies) return null;
  return (
    <Pressable role="button" onPress={dismiss} style={[styles.tip, { height: width }]}>
      <VerticalGradient {...shade} />
      <Icon icon={ImagePlus} size={36} />
      <Text style={styles.text}>{t('Tap to change background')}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  tip: { position: 'absolute', top: 0, left: 0, right: 0, paddingTop: 120, gap: 10, alignItems: 'center' },
  text: { fontSize: 14, color: colors.text },
});
