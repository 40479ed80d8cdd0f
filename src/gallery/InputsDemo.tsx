/*
 * Shows the text input in three states. The one-line and the multiline field are controlled, with
 * each change going to React state and back as the value, while the field with an error keeps its
 * own text, starting from defaultValue.
 */
import { useState } from 'react';
import { WexlyInput } from '#/ui/controls/WexlyInput';
import { DemoPage, Section } from './Section';

export function InputsDemo() {
  // Empty at first, so the placeholder shows until something is typed.
  const [name, setName] = useState('');
  const [story, setStory] = useState('She came in from the rain, put down her lute, and smiled.');
  return (
    <DemoPage>
      <Section title="One line">
        <WexlyInput placeholder="What should they call you?" value={name} onChangeText={setName} />
      </Section>
      <Section title="With an error">
        <WexlyInput aria-label="E-mail" defaultValue="mira@" errorText="This isn't an e-mail address." />
      </Section>
      <Section title="Several lines">
        <WexlyInput
          aria-label="Story"
          multiline
          value={story}
          onChangeText={setStory}
          style={{ height: 110, textAlignVertical: 'top' }}
        />
      </Section>
    </DemoPage>
  );
}
