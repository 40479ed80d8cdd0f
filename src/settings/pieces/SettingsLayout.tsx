import type { ComponentProps, ReactNode } from 'react';
import { View } from 'react-native';
import {
  KeyboardAwareScrollView,
  type KeyboardAwareScrollViewProps,
} from '#/platform/keyboard/KeyboardAwareScrollView';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { AppBackground } from '#/ui/theme/AppBackground';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';

interface Props extends ComponentProps<typeof WexlyHeader> {
  children: ReactNode;
  /** Rests at the foot of the screen, or follows content that is longer. */
  footer?: ReactNode;
  scrolling?: KeyboardAwareScrollViewProps;
}

/** A page of the settings: its header over one scrolling column. */
export function SettingsLayout({ children, footer, scrolling, ...header }: Props) {
  return (
    <AppBackground>
      <WexlyHeader {...header} />
      <KeyboardAwareScrollView
        bottomOffset={40}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.column}
        {...scrolling}
      >
        {children}
        {footer && <View style={styles.footer}>{footer}</View>}
      </KeyboardAwareScrollView>
    </AppBackground>
  );
}

const styles = ScaledSheet.create({
  column: { flexGrow: 1, gap: 10, padding: 10, paddingBottom: 20 },
  footer: { flexGrow: 1, justifyContent: 'flex-end', paddingTop: 20 },
});
