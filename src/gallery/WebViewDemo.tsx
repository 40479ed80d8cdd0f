/*
 * Shows a web view with inline HTML and, if the address names one, a second with a real page.
 * Messages, pressed links and refused addresses from both run through note into one list, which
 * the last section prints as a log. The other direction goes through the ref, whose postMessage
 * sends a text into the inline page.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import type { WebViewHandle } from '#/platform/webView/types';
import { WebView } from '#/platform/webView/WebView';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { textStyles } from '#/ui/theme/textStyles';
import { DemoPage, Section } from './Section';

/**
 * The page itself doesn't define wexlyHost, so the web view has to provide it before the script at
 * the end runs. "heard" is the paragraph: browsers expose elements with an id as global variables.
 */
const html = `<!doctype html>
<meta name="viewport" content="width=device-width, initial-scale=1">
<body style="font: 16px system-ui; color: white; background: #ffffff14; margin: 12px">
  <button onclick="wexlyHost.post('Hello from the page')">Speak</button>
  <a href="https://example.test/" style="color: inherit">A link</a>
  <p id="heard">Nothing heard yet</p>
  <iframe title="Inside" sandbox="allow-scripts" height="50" srcdoc="<body style='color: white'>A frame inside"></iframe>
  <script>wexlyHost.listen((text) => { heard.textContent = text; });</script>
</body>`;

/** With "&url=" in the gallery's address it shows that page too. */
export function WebViewDemo() {
  // Only the inline page has a ref, so the button can't reach the second one.
  const page = useRef<WebViewHandle>(null);
  // Read once on mount; a later change of the address isn't followed. A missing parameter gives
  // null, which hides the section. The value ends at the first "&", so a page address with several
  // parameters must be percent-encoded.
  const [url] = useState(() => new URLSearchParams(window.location.search).get('url'));
  const [lines, setLines] = useState<string[]>([]);
  // Appends to the latest list, so messages that arrive before the next render don't overwrite
  // each other.
  const note = (line: string) => setLines((earlier) => [...earlier, line]);
  return (
    <DemoPage>
      <Section title="Inline HTML">
        <WebView
          ref={page}
          title="Inline page"
          source={{ html }}
          rights={['storage', 'appOrigin']}
          style={styles.view}
          onMessage={({ data, origin }) => note(`${origin}: ${data}`)}
          onLinkPress={(link) => note(`Link: ${link}`)}
        />
        <WexlyButton text="Tell the page" onPress={() => page.current?.postMessage('Hello from the app')} />
      </Section>
      {url && (
        <Section title="An address">
          <WebView
            title="Address"
            source={{ uri: url }}
            rights={['storage']}
            startScript="ReactNativeWebView.postMessage('Started')"
            style={styles.view}
            onMessage={({ data, origin }) => note(`${origin}: ${data}`)}
            onShouldLoad={(link) => {
              // Says no to every address it is asked about and leaves the attempt in the log.
              note(`Refused: ${link}`);
              return false;
            }}
          />
        </Section>
      )}
      <Section title="Heard by the app">
        <Text role="log" style={textStyles.large}>
          {lines.join('\n')}
        </Text>
      </Section>
    </DemoPage>
  );
}

const styles = StyleSheet.create({ view: { minHeight: 170 } });
