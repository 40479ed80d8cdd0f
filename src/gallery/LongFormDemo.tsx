/*
 * A scrolling form in which the first field's text is drawn twice more below it, by LineCounter
 * and by a plain Text. The count that LineCounter reports goes into state and comes back as the
 * section's title. The fields after it are uncontrolled and give the form its length.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { LineCounter } from '#/platform/drawing/LineCounter';
import { KeyboardAwareScrollView } from '#/platform/keyboard/KeyboardAwareScrollView';
import { WexlyInput } from '#/ui/controls/WexlyInput';
import { colors } from '#/ui/theme/colors';
import { Section } from './Section';

/**
 * Each word is key, title and accessible label at once, so no two may be alike.
 */
const questions = ['Name', 'Home', 'Trade', 'Secret', 'Fear', 'Motto'];

export function LongFormDemo() {
  const [story, setStory] = useState(
    'She keeps a lighthouse, and answers every letter that the sea brings her.',
  );
  // Stands in the title as 0 until LineCounter reports for the first time.
  const [lines, setLines] = useState(0);

  return (
    <KeyboardAwareScrollView bottomOffset={90} contentContainerStyle={styles.form}>
      <Section title={`Lines: ${lines}`}>
        <WexlyInput aria-label="Story" multiline value={story} onChangeText={setStory} />
        <View>
          <LineCounter style={styles.text} onCount={setLines}>
            {story}
          </LineCounter>
          <Text style={styles.text}>{story}</Text>
        </View>
      </Section>
      {questions.map((question) => (
        <Section key={question} title={question}>
          <WexlyInput aria-label={question} placeholder="It stays above the keyboard" />
        </Section>
      ))}
    </KeyboardAwareScrollView>
  );
}

/**
 * LineCounter and the visible Text share the style "text", because line breaks depend on the font
 * size. With different styles the number could differ from the lines on the screen.
 */
const styles = StyleSheet.create({
  form: { gap: 24, padding: 16, paddingBottom: 100 },
  text: { color: colors.text, fontSize: 14 },
});
