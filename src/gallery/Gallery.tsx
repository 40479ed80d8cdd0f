import { useState } from 'react';
import { Pressable, ScrollView, Text, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { OverlayHost, OverlayProvider } from '#/ui/overlays/Overlay';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { demos } from './demos';

/** How the kit is looked at: a list of its pages, or one page by its name in the address. */
export function Gallery() {
  const [name, setName] = useState(() => new URLSearchParams(window.location.search).get('demo'));
  const demo = demos.find((entry) => entry.name === name);
  return (
    <SafeAreaProvider>
      <OverlayProvider>
        <View style={styles.page}>
          {demo ? (
            <demo.Component />
          ) : (
            <ScrollView contentContainerStyle={styles.list}>
              <Text style={styles.title}>Gallery</Text>
              {demos.map((entry) => (
                <Pressable key={entry.name} role="button" onPress={() => setName(entry.name)}>
                  <Text style={styles.entry}>{entry.name}</Text>
                </Pressable>
              ))}
            </ScrollView>
          )}
        </View>
        <OverlayHost name="BaseModal" />
      </OverlayProvider>
    </SafeAreaProvider>
  );
}

const styles = ScaledSheet.create({
  page: { flex: 1, backgroundColor: colors.base },
  list: { padding: 24, gap: 16 },
  title: { color: colors.text, fontSize: 24, fontWeight: '700' },
  entry: { ...textStyles.large, paddingVertical: 4 },
});
