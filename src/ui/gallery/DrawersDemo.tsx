import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SimpleBottomDrawer } from '../SimpleBottomDrawer';
import { WexlyAutoHeightDrawer } from '../WexlyAutoHeightDrawer';
import { WexlyButton } from '../WexlyButton';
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
  text: { fontSize: 16, color: 'white' },
});
