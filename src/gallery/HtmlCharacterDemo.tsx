import { StyleSheet, View } from 'react-native';
import { HtmlChatPreview } from '#/chat/richtext/HtmlChatPreview';
import { HtmlRichTextRenderer } from '#/chat/richtext/HtmlRichTextRenderer';
import { colors } from '#/ui/theme/colors';
import { DemoPage, Section } from './Section';

const character = {
  characterName: 'Ada',
  userName: 'Sam',
  globalCss: '<style>#wexly-narration-box { border: 1px dashed gold }</style>',
};

const greeting = `<narration>{{char}} looks up.</narration><message>Hello, <b>{{user}}</b>.</message>
Words in **markdown**.
<html-box><button onclick="this.style.height = '120px'">Grow</button></html-box>`;

export function HtmlCharacterDemo() {
  return (
    <DemoPage>
      <Section title="On a profile">
        <HtmlRichTextRenderer {...character} blockId="greeting" content={greeting} />
      </Section>
      <Section title="As a preview">
        <View style={styles.preview}>
          <HtmlChatPreview
            {...character}
            tagline="<p>Counts what others guess.</p>"
            greeting={greeting}
            characterFaceUrl=""
            characterImageUrl=""
            primaryColor={colors.accent}
            safeAreaTop={0}
            safeAreaBottom={0}
            onBack={() => {}}
          />
        </View>
      </Section>
    </DemoPage>
  );
}

const styles = StyleSheet.create({ preview: { height: 420 } });
