/**
 * Reports of crashes and failures. The entry loads this file first, which starts the reports. Without a
 * destination the vendor's package is never loaded; with one it comes beside the first screen, and what is
 * asked of it until then waits.
 */
import { type ComponentType, createElement, useState } from 'react';
import { buildValues } from '#/platform/device/appInfo';

type Sentry = typeof import('./sentry');

interface FailureContext {
  tags?: Record<string, string>;
  extra?: Record<string, unknown>;
}

let sentry: Sentry | undefined;
let waiting: ((sentry: Sentry) => void)[] = [];

const enabled = !!buildValues.sentryDsn;

if (enabled) {
  import('./sentry').then(
    (loaded) => {
      sentry = loaded;
      for (const call of waiting) call(loaded);
      waiting = [];
    },
    (error) => console.warn('Crash reporting does not start:', error),
  );
}

function tell(call: (sentry: Sentry) => void): void {
  if (sentry) call(sentry);
  else if (enabled) waiting.push(call);
}

export const crashReporter = {
  /** Whose reports the next ones are; none when nobody is known. */
  setUser: (user: { id: string } | null): void => tell((sentry) => sentry.setUser(user)),

  /** The context says more about a failure: `tags` to search by, `extra` to read. */
  captureException: (error: unknown, context?: FailureContext): void =>
    tell((sentry) => void sentry.captureException(error, context)),

  /** Makes the app's root component one whose failures and first appearance are reported. */
  wrap<Props extends Record<string, unknown>>(Root: ComponentType<Props>): ComponentType<Props> {
    if (!enabled) return Root;
    return function ReportedRoot(props: Props) {
      // Chosen once: to wrap it later would start the whole app over.
      const [Shown] = useState(() => sentry?.wrap(Root) ?? Root);
      return createElement(Shown, props);
    };
  },
};

/** Times screen changes, once it knows the navigation container. */
export const routingInstrumentation = {
  registerNavigationContainer: (container: unknown): void =>
    tell((sentry) => sentry.navigationIntegration.registerNavigationContainer(container)),
};
