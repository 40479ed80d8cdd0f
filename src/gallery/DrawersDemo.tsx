import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { SimpleBottomDrawer } from '#/ui/overlays/SimpleBottomDrawer';
import { WexlyAutoHeightDrawer } from '#/ui/overlays/WexlyAutoHeightDrawer';
import { WexlyBottomSheet } from '#/ui/overlays/WexlyBottomSheet';
import { WexlyDrawer } from '#/ui/overlays/WexlyDrawer';
import { colors } from '#/ui/theme/colors';
import { DemoPage, Section } from './Section';

type Draw = (open: boolean, close: () => void) => ReactNode;

const rows = (count: number) => (
  <View style={styles.rows}>
    {Array.from({ length: count }, (_, i) => `Row ${i + 1}`).map((row) => (
      <Text key={row} style={styles.text}>
        {row}
      </Text>
    ))}
  </View>
);

const drawers: [string, Draw][] = [
  [
    'Filter',
    (open, close) => (
      <WexlyDrawer
        open={open}
        onClose={close}
        title="Sort & Filter"
        headerLeft={<Text style={styles.faint}>| Reset</Text>}
        headerStyle="filter"
        fullScreen={false}
        height={630}
        blur
        backgroundGradient
        safeArea={false}
        safeAreaBottom
        footer={<WexlyButton text="Apply" onPress={close} style={styles.footer} />}
      >
        {rows(30)}
      </WexlyDrawer>
    ),
  ],
  [
    'Fixed, pulled down to close',
    (open, close) => (
      <WexlyDrawer
        open={open}
        onClose={close}
        title="A title that is far too long for the narrow line that it has"
        fullScreen={false}
        scrollEnabled={false}
        backgroundColor={colors.base}
        safeArea={false}
      >
        {rows(3)}
      </WexlyDrawer>
    ),
  ],
  [
    'Full screen, in a colour',
    (open, close) => (
      <WexlyDrawer
        open={open}
        onClose={close}
        title="Memories"
        headerRight={<Text style={styles.faint}>Edit</Text>}
        backgroundColor="#3B5E6B"
      >
        {rows(30)}
      </WexlyDrawer>
    ),
  ],
  [
    'Confirmation sheet',
    (open, close) => (
      <WexlyBottomSheet
        open={open}
        onClose={close}
        onOk={close}
        okBtnText="Delete"
        content={<Text style={styles.question}>Delete this chat? It cannot be brought back.</Text>}
      />
    ),
  ],
  [
    'Confirmation sheet that waits',
    (open, close) => (
      <WexlyBottomSheet
        open={open}
        onClose={close}
        loading
        content={<Text style={styles.question}>Delete this chat? It cannot be brought back.</Text>}
      />
    ),
  ],
  [
    'As tall as its content',
    (open, close) => (
      <WexlyAutoHeightDrawer open={open} onClose={close} title="Live Studio" showOverlay>
        {rows(3)}
      </WexlyAutoHeightDrawer>
    ),
  ],
  [
    'A word to close, nothing dimmed',
    (open, close) => (
      <WexlyAutoHeightDrawer
        open={open}
        onClose={close}
        title="Find Me Elsewhere"
        closeContent={<Text style={styles.text}>Done</Text>}
      >
        {rows(5)}
      </WexlyAutoHeightDrawer>
    ),
  ],
  [
    'Simple',
    (open, close) => (
      <SimpleBottomDrawer open={open} onClose={close}>
        {rows(3)}
      </SimpleBottomDrawer>
    ),
  ],
];

export function DrawersDemo() {
  const [open, setOpen] = useState<string>();
  return (
    <View style={styles.page}>
      <DemoPage>
        <Section title="Each opens one">
          {drawers.map(([name]) => (
            <WexlyButton key={name} text={name} type="secondary" onPress={() => setOpen(name)} />
          ))}
        </Section>
      </DemoPage>
      {drawers.map(([name, draw]) => (
        <View key={name} style={styles.layer}>
          {draw(open === name, () => setOpen(undefined))}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  rows: { padding: 24, gap: 24 },
  text: { fontSize: 16, color: colors.text },
  faint: { fontSize: 14, color: colors.textMuted },
  footer: { margin: 12 },
  question: { fontSize: 16, textAlign: 'center', color: colors.text },
});
