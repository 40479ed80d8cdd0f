import { useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { type AnimationName, animationNames } from '#/media/loadAnimation';
import { VectorAnimation } from '#/media/VectorAnimation';
import type { VectorPlayerHandle } from '#/platform/pictures/VectorPlayer';
import { WexlySlider } from '#/ui/controls/WexlySlider';
import BaseModal from '#/ui/overlays/BaseModal';
import { colors } from '#/ui/theme/colors';
import { DemoPage, Section } from './Section';

export function AnimationsDemo() {
  const [shown, setShown] = useState<AnimationName>();
  const [ends, setEnds] = useState(0);
  const [progress, setProgress] = useState(0.5);
  const ripple = useRef<VectorPlayerHandle>(null);

  return (
    <DemoPage>
      <Section title={`Played when pressed; ends: ${ends}`}>
        <Pressable role="button" aria-label="Play" style={styles.tile} onPress={() => ripple.current?.play()}>
          <VectorAnimation
            ref={ripple}
            source="TapRippleAnimation"
            autoPlay={false}
            onEnd={(cancelled) => {
              if (!cancelled) setEnds((n) => n + 1);
            }}
            style={StyleSheet.absoluteFill}
          />
        </Pressable>
      </Section>
      <Section title="In one colour">
        <VectorAnimation source="MediaImageLoadingAnimation" color="#F3A231" loop style={styles.tile} />
      </Section>
      <Section title="Held at a point">
        <VectorAnimation source="PolaroidMaskAnimation" progress={progress} style={styles.held} />
        <WexlySlider aria-label="Point" min={0} max={1} value={progress} onValueChange={setProgress} />
      </Section>
      <Section title="All of them; press one to see it full size">
        <View style={styles.tiles}>
          {animationNames.map((name) => (
            <Pressable key={name} role="button" aria-label={name} onPress={() => setShown(name)}>
              <VectorAnimation source={name} loop style={styles.tile} />
              <Text numberOfLines={2} allowFontScaling={false} style={styles.name}>
                {name.replace('Animation', '')}
              </Text>
            </Pressable>
          ))}
        </View>
      </Section>
      <BaseModal open={!!shown} onClose={() => setShown(undefined)} backgroundColor="rgba(0, 0, 0, 0.8)">
        {shown && (
          <VectorAnimation
            source={shown}
            fit="contain"
            onEnd={() => setShown(undefined)}
            style={StyleSheet.absoluteFill}
          />
        )}
      </BaseModal>
    </DemoPage>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  tile: { width: 104, height: 104, borderRadius: 12, backgroundColor: 'rgba(0, 0, 0, 0.25)' },
  held: { height: 240, borderRadius: 12, backgroundColor: 'rgba(0, 0, 0, 0.25)' },
  name: { width: 104, marginTop: 4, color: colors.textSoft, fontSize: 9 },
});
