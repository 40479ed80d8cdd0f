/*
 * Shows sliders, expandable texts and a scroll view that can be sent to its end. Every slider is
 * controlled: it reports a value, the state takes it, and the same value returns to the slider
 * and, for the first two, to the section's title. The scroll view is steered through a ref
 * instead, because scrolling to the end is a command and not a value to render.
 */
import { useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { WexlySlider } from '#/ui/controls/WexlySlider';
import { CustomScrollView, type CustomScrollViewHandle } from '#/ui/scrolling/CustomScrollView';
import { WexlyExpandableMultiText } from '#/ui/text/WexlyExpandableMultiText';
import { colors } from '#/ui/theme/colors';
import { DemoPage, Section } from './Section';

const tagline = 'A lighthouse keeper who answers every letter that the sea brings her, in ink made of rain.';
const personality =
  'Patient, a little vain about her lamp, and quick to laugh. She says little about the war and much about gulls. Ask her for the names of the winds.';
/**
 * The index runs from 0 to 23, so the lines read "Day 1" to "Day 24". The day also makes each line
 * unique, which matters because the line is its own React key.
 */
const letter = Array.from(
  { length: 24 },
  (_, day) => `Day ${day + 1}. The fog came in before noon, and I kept the lamp lit for you all the same.`,
);

export function SlidersAndTextsDemo() {
  // Printed in the title without rounding, so a remainder of floating-point steps, as in 0.1 + 0.2
  // = 0.30000000000000004, would show there.
  const [speed, setSpeed] = useState(1);
  // No step is passed for this one. The start lies 0.37 above the minimum in a range of 1, that is
  // 37% along the track.
  const [temperature, setTemperature] = useState(0.87);
  // Shared by the enabled and the disabled slider, so dragging the first moves the second too. 120
  // is 70 above the minimum of 50 in a range of 250, or 28% along. The disabled one shows "Auto"
  // as its tip in place of the number of words.
  const [length, setLength] = useState(120);
  // Null until the scroll view is mounted, hence the optional call in the button's onPress.
  const reader = useRef<CustomScrollViewHandle>(null);

  return (
    <DemoPage>
      <Section title={`Speed, in steps of 0.1: ${speed}`}>
        <WexlySlider
          aria-label="Speed"
          min={0.1}
          max={3}
          step={0.1}
          color={colors.accent}
          showTip
          value={speed}
          onValueChange={setSpeed}
        />
      </Section>
      <Section title={`Temperature, over a short range: ${temperature}`}>
        <WexlySlider
          aria-label="Temperature"
          min={0.5}
          max={1.5}
          value={temperature}
          onValueChange={setTemperature}
        />
      </Section>
      <Section title="With a thumb and a tip of its own; then disabled">
        {[false, true].map((disabled) => (
          <WexlySlider
            key={String(disabled)}
            aria-label="Reply length"
            min={50}
            max={300}
            disabled={disabled}
            showTip
            color={disabled ? 'rgba(255,255,255,0.2)' : 'white'}
            handlerRender={() => <View style={[styles.knob, disabled && styles.greyKnob]} />}
            toolTipRender={(value) => <Text style={styles.tip}>{disabled ? 'Auto' : `${value} words`}</Text>}
            value={length}
            onValueChange={setLength}
          />
        ))}
      </Section>

      <Section title="Texts that open">
        <WexlyExpandableMultiText
          text1Title="Tagline"
          text1={tagline}
          text2Title="Personality"
          text2={personality}
        />
        <WexlyExpandableMultiText
          expandIconOnly
          maxLines={4}
          fontSize={14}
          lineHeight={20}
          text1Title="Only the icon"
          text1={`${tagline} ${personality}`}
        />
        <WexlyExpandableMultiText text1Title="Short" text1="It fits." />
      </Section>

      <Section title="A long letter">
        <View style={styles.reader}>
          <CustomScrollView ref={reader} contentContainerStyle={styles.letter}>
            {letter.map((line) => (
              <Text key={line} style={styles.text}>
                {line}
              </Text>
            ))}
          </CustomScrollView>
        </View>
        <Pressable role="button" onPress={() => reader.current?.scrollToEnd()}>
          <Text style={styles.text}>To its end</Text>
        </Pressable>
      </Section>
    </DemoPage>
  );
}

/**
 * The reader needs its fixed height: inside a scrolling page the inner view would otherwise grow
 * with its text and have nothing to scroll. Even unwrapped, 24 lines of 20 with 23 gaps of 12 come
 * to 756, well over 180. greyKnob follows knob in the style array, so its colour wins; when the
 * slider is enabled the entry is false and is ignored.
 */
const styles = StyleSheet.create({
  text: { color: 'rgba(255, 255, 255, 0.85)', fontSize: 14, lineHeight: 20 },
  knob: { flex: 1, backgroundColor: 'white' },
  greyKnob: { backgroundColor: '#8A7F83' },
  tip: { color: colors.text, fontSize: 12, fontWeight: '600' },
  reader: { height: 180 },
  letter: { gap: 12, paddingRight: 16 },
});
