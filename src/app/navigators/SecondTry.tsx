import { Component, type ReactNode, useEffect } from 'react';
import { crashReporter } from '#/platform/vendors/crashReporter';

interface Props {
  children: ReactNode;
  /** Drops what may have caused the failure. */
  forget: () => void;
  renderFailure: (retry: () => void) => ReactNode;
}

/** Whatever fails in here forgets what it was drawn from, and tries once more by itself. */
export class SecondTry extends Component<Props> {
  override state = { hasFailed: false };
  private hasTriedAgain = false;

  static getDerivedStateFromError = () => ({ hasFailed: true });

  override componentDidCatch(error: unknown): void {
    crashReporter.captureException(error);
  }

  private retry = () => {
    this.hasTriedAgain = true;
    this.props.forget();
    this.setState({ hasFailed: false });
  };

  override render(): ReactNode {
    if (!this.state.hasFailed) return this.props.children;
    return this.hasTriedAgain ? this.props.renderFailure(this.retry) : <Afterwards run={this.retry} />;
  }
}

/** Once what has failed has let go of all that it held. */
function Afterwards({ run }: { run: () => void }) {
  useEffect(run, [run]);
  return null;
}
