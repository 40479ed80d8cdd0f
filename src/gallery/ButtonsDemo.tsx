import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { Loading } from '#/ui/loading/Loading';
import { WexlyLoading } from '#/ui/loading/WexlyLoading';
import { colors } from '#/ui/theme/colors';
import { DemoPage, Section } from './Section';

export function ButtonsDemo() {
  const [taps, setTaps] = useState(0);
  const [waiting, setWaiting] = useState(false);
  const tap = () => setTaps((n) => n + 1);

  function wait() {
    setWaiting(true);
    setTimeout(() => setWaiting(false), 2000);
  }

  return (
    <View style={styles.page}>
      <DemoPage>
        <Section title={`Kinds; taps: ${taps}`}>
          <WexlyButton text="Continue" onPress={tap} />
          <WexlyButton text="Not now" type="secondary" onPress={tap} />
          <WexlyButton text="A character's own colour" primaryColor="#4F6B7A" onPress={tap} />
          <WexlyButton text="Saving" loading onPress={tap} />
        </Section>
        <Section title="Disabled">
          <WexlyButton text="Without its colour" disabled onPress={tap} />
          <WexlyButton text="Faded" disabled disabledStyleMode="opacity" onPress={tap} />
        </Section>
        <Section title="Side by side, with long words">
          <View style={styles.pair}>
            <WexlyButton text="Abbrechen" type="secondary" style={styles.half} onPress={tap} />
            <WexlyButton text="Unwiderruflich löschen" style={styles.half} onPress={tap} />
          </View>
        </Section>
        <Section title="Waiting">
          <View style={styles.row}>
            <Loading />
            <Loading size={32} />
            <Loading size={48} color={colors.text} />
            <Text style={styles.text}>20, 32, 48</Text>
          </View>
          <WexlyButton text="Cover the page for 2 s" type="secondary" onPress={wait} />
        </Section>
      </DemoPage>
      <WexlyLoading loading={waiting} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  pair: { flexDirection: 'row', gap: 12 },
  half: { flex: 1 },
  text: { color: colors.text },
});
