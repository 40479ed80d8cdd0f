import X from 'lucide-react-native/icons/x';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '#/i18n/useTranslation';
import { Blur } from '#/platform/drawing/Blur';
import { IconButton } from '#/ui/controls/IconButton';
import { ModalWindow } from '#/ui/overlays/ModalWindow';
import { colors } from '#/ui/theme/colors';
import { useCloseWithPage } from '#/ui/useCloseWithPage';
import { MediaGreetingRenderer } from './MediaGreetingRenderer';
import { useTaps } from './useTaps';

/** A card's tagline or greeting in full, open while there is a text. A double tap closes it, as one has opened it. */
export function TextPreview({ text, onClose }: { text: string; onClose: () => void }) {
  const { t } = useTranslation();
  const { top, bottom } = useSafeAreaInsets();
  const tap = useTaps();
  useCloseWithPage(!!text, onClose);
  return (
    <ModalWindow open={!!text} onRequestClose={onClose} aria-label={t('Preview')}>
      <Blur intensity={80} />
      <View style={[styles.layer, { paddingTop: top, paddingBottom: bottom }]}>
        <IconButton icon={X} label={t('Close')} onPress={onClose} style={styles.close} />
        <ScrollView contentContainerStyle={styles.content}>
          <Pressable accessible={false} tabIndex={-1} onPress={() => tap(onClose)} style={styles.body}>
            <MediaGreetingRenderer
              text={text}
              textNormalColor="rgba(255,255,255,0.78)"
              textHighlightColor={colors.text}
            />
          </Pressable>
        </ScrollView>
      </View>
    </ModalWindow>
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1, backgroundColor: 'rgba(0, 0, 0, 0.85)' },
  close: { alignSelf: 'flex-end', marginVertical: 6, marginRight: 12 },
  content: { flexGrow: 1 },
  body: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 8,
    paddingTop: 12,
    paddingBottom: 44,
  },
});
