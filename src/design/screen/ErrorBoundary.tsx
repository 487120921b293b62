import type { ReactNode } from 'react';
import { Component } from 'react';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import { LoadErrorPanel } from './LoadErrorPanel.tsx';

interface ErrorBoundaryProps {
  readonly children: ReactNode;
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
    return <LoadErrorPanel onRetry={() => this.setState({ hasFailed: false })} />;
  }
}
