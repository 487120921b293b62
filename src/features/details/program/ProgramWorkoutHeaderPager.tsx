import { ContentRow } from '#design/cards/ContentRow.tsx';
import { PageDots } from '#design/figures/PageDots.tsx';
import type { DetailsView } from '../DetailsView.ts';
import { DetailsHeader } from '../parts/DetailsHeader.tsx';
import css from './ProgramWorkoutHeaderPager.module.css';

interface ProgramWorkoutHeaderPagerProps {
  /** Those that are far from the current one are not drawn. */
  readonly views: readonly (DetailsView | undefined)[];
  readonly current: number;
  readonly onPageChanged: (index: number) => void;
}

/** The pictures of a program's workouts, to be swiped through. Only the one in sight plays. */
export const ProgramWorkoutHeaderPager = ({
  views,
  current,
  onPageChanged,
}: ProgramWorkoutHeaderPagerProps) => (
  <div className={css.pager}>
    <ContentRow isPager firstIndex={current} onPageChanged={onPageChanged}>
      {views.map((view, at) => (
        <div key={at} className={css.page}>
          {view && (
            <DetailsHeader
              card={view.card}
              accessories={view.accessories}
              film={at === current ? view.film : undefined}
            />
          )}
        </div>
      ))}
    </ContentRow>
    <div className={css.dots}>
      <PageDots count={views.length} current={current} />
    </div>
  </div>
);
