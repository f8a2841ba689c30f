import { Component, type ErrorInfo, type ReactNode } from 'react';
import { logger } from '@/core/api/logger';

interface Props {
  /** Identifies the section in the log. */
  name: string;
  /** The data that the section shows. When it changes, a failed section gets another try. */
  resetKey?: unknown;
  /** Takes the place of a section that throws. */
  fallback?: ReactNode;
  children: ReactNode;
}

interface State {
  hasFailed: boolean;
  resetKey?: unknown;
}

/** For sections built from outside data: one that throws is logged and left out, and the rest of the screen stays. */
export class SectionErrorBoundary extends Component<Props, State> {
  override state: State = { hasFailed: false, resetKey: this.props.resetKey };

  static getDerivedStateFromProps({ resetKey }: Props, state: State): State | null {
    return Object.is(resetKey, state.resetKey) ? null : { hasFailed: false, resetKey };
  }

  static getDerivedStateFromError(): Partial<State> {
    return { hasFailed: true };
  }

  override componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    logger.error('Error rendering a section', error, { section: this.props.name, componentStack });
  }

  override render() {
    return this.state.hasFailed ? this.props.fallback : this.props.children;
  }
}
