import type { ReactNode, Ref } from 'react';
import { Arrivals, useArrivals } from '#design/images/arrivals.ts';
import { useWhen } from '#design/screen/useWhen.ts';
import css from './CameraView.module.css';

interface WholeCardProps {
  readonly ref: Ref<HTMLDivElement> | undefined;
  /** Everything on the card has come: now it can become a picture. */
  readonly onWhole: () => void;
  readonly children: ReactNode;
}

export function WholeCard({ ref, onWhole, children }: WholeCardProps) {
  const [isWhole, report] = useArrivals();
  useWhen(isWhole, onWhole);
  return (
    <div ref={ref} className={css.card}>
      <Arrivals value={report}>{children}</Arrivals>
    </div>
  );
}
