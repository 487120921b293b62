import type { ReactNode, Ref } from 'react';
import { useEffect, useEffectEvent } from 'react';
import { Arrivals, useArrivals } from '#design/images/arrivals.ts';
import css from './CameraView.module.css';

interface WholeCardProps {
  readonly ref: Ref<HTMLDivElement> | undefined;
  /** Everything on the card has come: now it can become a picture. */
  readonly onWhole: () => void;
  readonly children: ReactNode;
}

export function WholeCard({ ref, onWhole, children }: WholeCardProps) {
  const [isWhole, report] = useArrivals();
  const tell = useEffectEvent(onWhole);
  useEffect(() => {
    if (isWhole) tell();
  }, [isWhole]);
  return (
    <div ref={ref} className={css.card}>
      <Arrivals value={report}>{children}</Arrivals>
    </div>
  );
}
