import { StyleSheet, Text, View } from 'react-native';
import { WexlyAppIcon } from '#/ui/icons/WexlyAppIcon';
import { AppBackground } from '#/ui/theme/AppBackground';
import { colors } from '#/ui/theme/colors';
import { WexlyBackgroundView } from '#/ui/theme/WexlyBackgroundView';
import { WexlyBlurView } from '#/ui/theme/WexlyBlurView';
import { WexlyShadowView } from '#/ui/theme/WexlyShadowView';
import { portrait } from './portrait';
import { DemoPage, Section } from './Section';

export function BackgroundsDemo() {
  return (
    <AppBackground>
      <DemoPage>
        <Section title="The page's own, and the app's sign">
          <WexlyAppIcon />
          <WexlyAppIcon showVersion={false} size={64} />
        </Section>
        <Section title="A header picture that fades; the same moved up by 80">
          <View style={styles.row}>
            <View style={styles.tall}>
              <WexlyBackgroundView headerImageSource={{ uri: portrait }}>
                <Text style={styles.text}>Content</Text>
              </WexlyBackgroundView>
            </View>
            <View style={styles.tall}>
              <WexlyBackgroundView backgroundGradient headerImageSource={portrait} headerImageOffset={-80} />
            </View>
          </View>
        </Section>
        <Section title="Blurred, near-black, outlined">
          <View style={styles.row}>
            <View style={styles.tile}>
              <Text allowFontScaling={false} style={styles.behind}>
                Behind Behind Behind Behind
              </Text>
              <View style={styles.over}>
                <WexlyBackgroundView blur backgroundColor="rgba(156,72,68,0.2)" />
              </View>
            </View>
            <View style={styles.tile}>
              <WexlyBlurView style={styles.round}>
                <Text style={styles.text}>Tile</Text>
              </WexlyBlurView>
            </View>
            <View style={styles.tile}>
              <Text allowFontScaling={false} style={styles.behind}>
                Behind Behind Behind Behind
              </Text>
              <WexlyShadowView blur style={styles.card} shadowStyle={styles.round}>
                <Text style={styles.text}>Card</Text>
              </WexlyShadowView>
            </View>
          </View>
        </Section>
      </DemoPage>
    </AppBackground>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12 },
  tall: { flex: 1, height: 300 },
  tile: { flex: 1, height: 90 },
  over: { position: 'absolute', top: 10, bottom: 10, left: 10, right: 10 },
  card: { position: 'absolute', top: 10, bottom: 10, left: 10, right: 10, padding: 8 },
  round: { borderRadius: 8 },
  behind: { color: colors.text, fontSize: 22 },
  text: { color: colors.text },
});
