import { Component, type ReactNode } from 'react';
import { crashReporter } from '#/platform/vendors/crashReporter';

interface Props {
  children: ReactNode;
  /** Drops what may have caused the failure. */
  forget: () => void;
  renderFailure: (retry: () => void) => ReactNode;
}

/** Whatever fails in here is forgotten with what it was drawn from, and tries once more by itself. */
export class SecondTry extends Component<Props> {
  override state = { hasFailed: false };
  private hasTriedAgain = false;

  static getDerivedStateFromError = () => ({ hasFailed: true });

  override componentDidCatch(error: unknown): void {
    crashReporter.captureException(error);
    this.props.forget();
    if (this.hasTriedAgain) return;
    this.hasTriedAgain = true;
    this.retry();
  }

  private retry = () => this.setState({ hasFailed: false });

  override render(): ReactNode {
    return this.state.hasFailed ? this.props.renderFailure(this.retry) : this.props.children;
  }
}
