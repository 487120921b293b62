import type { ReactNode, Ref } from 'react';
import { useEffectWhen } from '#design/hooks/useEffectWhen.ts';
import { PendingContent, usePendingContent } from '#design/images/pendingContent.ts';
import css from './CameraView.module.css';

interface WholeCardProps {
  readonly ref: Ref<HTMLDivElement> | undefined;
  readonly isCurrent: boolean;
  /**
   * Called when all content of the card has loaded or timed out, so an image of it can be created.
   */
  readonly onWhole: () => void;
  readonly children: ReactNode;
}

export function WholeCard({ ref, isCurrent, onWhole, children }: WholeCardProps) {
  const [arrival, report] = usePendingContent(isCurrent);
  useEffectWhen(arrival !== 'awaited', onWhole);
  return (
    <div ref={ref} className={css.card}>
      <PendingContent value={report}>{children}</PendingContent>
    </div>
  );
}
