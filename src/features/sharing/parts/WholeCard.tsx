import type { ReactNode, Ref } from 'react';
import { Arrivals, useArrivals } from '#design/images/arrivals.ts';
import { useWhen } from '#design/screen/useWhen.ts';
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
  const [arrival, report] = useArrivals(isCurrent);
  useWhen(arrival !== 'awaited', onWhole);
  return (
    <div ref={ref} className={css.card}>
      <Arrivals value={report}>{children}</Arrivals>
    </div>
  );
}
