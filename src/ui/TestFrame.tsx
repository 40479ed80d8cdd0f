import type { ReactNode } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { OverlayHost, OverlayProvider } from '#/ui/overlays/Overlay';

const metrics = {
  frame: { x: 0, y: 0, width: 375, height: 812 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

/** For unit tests: what the app puts around every screen. `render(screen, { wrapper: TestFrame })` */
export function TestFrame({ children }: { children: ReactNode }) {
  return (
    <SafeAreaProvider initialMetrics={metrics}>
      <OverlayProvider>
        {children}
        <OverlayHost name="BaseModal" />
      </OverlayProvider>
    </SafeAreaProvider>
  );
}
