/*
 * Shows toasts in two ways. The first section renders the toast components directly, so they stay
 * on the page like any other view. The buttons of the second pass a prepared request to showToast,
 * and the ToastHost mounted on this page is the place for toasts that are asked for that way.
 */
import { StyleSheet, View } from 'react-native';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { showToast, type ToastRequest } from '#/ui/toasts/showToast';
import { ToastHost } from '#/ui/toasts/ToastHost';
import { WexlyToast } from '#/ui/toasts/WexlyToast';
import { WexlyToast2 } from '#/ui/toasts/WexlyToast2';
import { WexlyToastCompact } from '#/ui/toasts/WexlyToastCompact';
import { DemoPage, Section } from './Section';

/**
 * The key is only the button's label; the type inside the request names the kind of toast. Info
 * alone sets its own time and offset, and the others leave both out.
 */
const requests: Record<string, ToastRequest> = {
  Success: { type: 'success', text2: 'Copied to clipboard' },
  Error: { type: 'error', text1: 'Error', text2: 'Failed to save pinned memory. Please try again.' },
  Info: { type: 'info', text2: 'Loading Role Card', visibilityTime: 1200, topOffset: 200 },
  Saved: { type: 'success2', text1: 'Settings saved', text2: 'They apply from the next message on.' },
  Compact: { type: 'successCompact', text2: 'Success' },
};

export function ToastsDemo() {
  // ToastHost stands outside DemoPage and so outside its ScrollView, which keeps it from scrolling
  // away. It comes last because later siblings are drawn over earlier ones.
  return (
    <View style={styles.page}>
      <DemoPage>
        <Section title="In place">
          <View style={styles.toasts}>
            <WexlyToast type="success" text="Deleted successfully" />
            <WexlyToast type="error" text={'One line of a long message, which goes on. '.repeat(5)} />
            <WexlyToast type="info" text="No mark" />
            <WexlyToast2 type="success" title="Settings saved" text="They apply from the next message on." />
            <WexlyToast2 type="error" title={'A title too long for one line'.repeat(3)} text="Its message" />
            <WexlyToastCompact type="success" title="Success" />
          </View>
        </Section>
        <Section title="From the service">
          {Object.entries(requests).map(([name, request]) => (
            <WexlyButton key={name} text={name} type="secondary" onPress={() => showToast(request)} />
          ))}
        </Section>
      </DemoPage>
      <ToastHost />
    </View>
  );
}

/**
 * The page fills the screen so that the ScrollView in it has a bounded height. Centring lets the
 * toasts keep their own width instead of being stretched.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  toasts: { alignItems: 'center', gap: 10 },
});
