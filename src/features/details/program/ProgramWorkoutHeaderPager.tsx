import { useState } from 'react';
import { ContentRow } from '#design/cards/ContentRow.tsx';
import { useSettled } from '#design/fields/useSettled.ts';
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
export function ProgramWorkoutHeaderPager({
  views,
  current,
  onPageChanged,
}: ProgramWorkoutHeaderPagerProps) {
  const [inSight, setInSight] = useState(current);
  // The page below changes when the finger has come to rest: a swipe must not wait for it.
  const settle = useSettled(onPageChanged);
  const follow = (index: number) => {
    setInSight(index);
    settle(index);
  };
  return (
    <div className={css.pager}>
      <ContentRow isPager firstIndex={current} onPageChanged={follow}>
        {views.map((view, at) => (
          <div key={at} className={css.page}>
            {view && (
              <DetailsHeader
                isPaged
                card={view.card}
                accessories={view.accessories}
                film={at === current ? view.film : undefined}
              />
            )}
          </div>
        ))}
      </ContentRow>
      <div className={css.dots}>
        <PageDots count={views.length} current={inSight} />
      </div>
    </div>
  );
}
