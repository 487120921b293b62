import type { FunctionComponent, ReactNode } from 'react';
import { Component, Fragment } from 'react';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import { LoadErrorPanel } from './LoadErrorPanel.tsx';

interface ErrorBoundaryProps {
  readonly children: ReactNode;
  /** Around the message: who lost a whole page wants to go back. */
  readonly frame?: FunctionComponent<{ readonly children: ReactNode }>;
}

/** Keeps the fault of one page from taking the others with it. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, { readonly hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  override componentDidCatch(error: unknown): void {
    reportCaughtError(error);
  }

  override render(): ReactNode {
    if (!this.state.hasFailed) return this.props.children;
    const Frame = this.props.frame ?? Fragment;
    return (
      <Frame>
        <LoadErrorPanel onRetry={() => this.setState({ hasFailed: false })} />
      </Frame>
    );
  }
}
