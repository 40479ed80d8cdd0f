// biome-ignore-all lint/suspicious/noArrayIndexKey: sections and lines may repeat, and never move
import { LinearGradient } from 'expo-linear-gradient';
import CircleX from 'lucide-react-native/icons/circle-x';
import Rocket from 'lucide-react-native/icons/rocket';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { Blur } from '#/platform/drawing/Blur';
import { openDownload } from '#/settings/addresses';
import { useAuthStore } from '#/stores/useAuthStore';
import { IconButton } from '#/ui/controls/IconButton';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { Icon } from '#/ui/icons/Icon';
import { ModalWindow } from '#/ui/overlays/ModalWindow';
import { colors } from '#/ui/theme/colors';
import { textStyles } from '#/ui/theme/textStyles';
import { WarmGradient } from '#/ui/theme/WarmGradient';
import type { Release } from './release';

/** Asks for an update. There is no way past a strong one. */
export function Update({ release, isStrong }: { release: Release; isStrong: boolean }) {
  const { t } = useTranslation();
  const [isOpen, setIsOpen] = useState(true);
  const isLoginOpen = useAuthStore((state) => state.loginModalOpen);

  function update() {
    if (!isStrong) setIsOpen(false);
    openDownload();
  }

  return (
    // The window that opened last lies on top: this one opens again whenever the login screen does.
    <ModalWindow key={String(isLoginOpen)} open={isOpen} coversLogin aria-label={t('Update')}>
      <View style={styles.screen}>
        <Blur intensity={25} seeThrough />
        <View style={styles.veil} />
        <View style={styles.card}>
          <WarmGradient />
          <LinearGradient colors={[colors.accent, `${colors.accent}00`]} style={styles.picture}>
            <Icon icon={Rocket} size={64} />
          </LinearGradient>
          <ScrollView contentContainerStyle={styles.news}>
            <Text style={styles.title}>{release.title}</Text>
            {release.content.map(({ subtitle, msg }, section) => (
              <View key={section} style={styles.section}>
                <Text style={textStyles.small}>{subtitle}</Text>
                {msg.map((line, index) => (
                  <Text key={index} style={styles.line}>{`• ${line}`}</Text>
                ))}
              </View>
            ))}
          </ScrollView>
          <WexlyButton
            type="secondary"
            text={t('Update')}
            onPress={update}
            style={styles.button}
            textStyle={textStyles.large}
          />
        </View>
        {!isStrong && (
          <IconButton icon={CircleX} label={t('Close')} size={40} onPress={() => setIsOpen(false)} />
        )}
      </View>
    </ModalWindow>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, paddingVertical: 40 },
  veil: { position: 'absolute', inset: 0, backgroundColor: colors.scrimDense },
  card: { flexShrink: 1, width: 314, maxHeight: 595, borderRadius: 10, overflow: 'hidden' },
  picture: { height: 140, alignItems: 'center', justifyContent: 'center' },
  news: { gap: 16, paddingHorizontal: 23 },
  title: { ...textStyles.large, textAlign: 'center' },
  section: { gap: 6 },
  line: { ...textStyles.caption, paddingLeft: 10, lineHeight: 17, color: colors.textSecondary },
  button: {
    alignSelf: 'center',
    width: 275,
    height: 40,
    marginVertical: 20,
    borderWidth: 1,
    borderColor: colors.textMuted,
  },
});
