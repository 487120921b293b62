import type { ReactNode } from 'react';
import type { Coach } from '#models/catalogue/coach.ts';
import { coachDisplayName } from '#models/catalogue/coach.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import css from './CoachAvatar.module.css';
import { TappableCoachAvatar } from './CoachAvatar.tsx';

interface CoachHeaderRowProps {
  readonly coach: Coach;
  readonly breadcrumbs?: EventBreadcrumbs | undefined;
  /** Shown at the end of the row, such as a bookmark button. */
  readonly children?: ReactNode;
}

/** The coach of a workout, shown below the workout's image. */
export const CoachHeaderRow = ({ coach, breadcrumbs, children }: CoachHeaderRowProps) => (
  <div className={css.header}>
    {coach.assetId !== undefined && (
      <TappableCoachAvatar coach={coach} size={48} breadcrumbs={breadcrumbs} />
    )}
    <span className={css.name}>{coachDisplayName(coach)}</span>
    {children}
  </div>
);
