import { useState } from 'react';
import { ContentRow } from '#design/cards/ContentRow.tsx';
import { useDebounced } from '#design/fields/useDebounced.ts';
import { PageDots } from '#design/figures/PageDots.tsx';
import type { DetailsView } from '../DetailsView.ts';
import { DetailsHeader } from '../parts/DetailsHeader.tsx';
import css from './ProgramWorkoutHeaderPager.module.css';

interface ProgramWorkoutHeaderPagerProps {
  /** Undefined for workouts that are too far from the current one to be rendered. */
  readonly views: readonly (DetailsView | undefined)[];
  readonly current: number;
  readonly onPageChanged: (index: number) => void;
}

/** A pager with the headers of a program's workouts. Only the current one plays its video. */
export function ProgramWorkoutHeaderPager({
  views,
  current,
  onPageChanged,
}: ProgramWorkoutHeaderPagerProps) {
  const [visiblePage, setVisiblePage] = useState(current);
  // Update the rest of the page only when the swipe has ended, so that rendering doesn't slow it
  // down.
  const settle = useDebounced(onPageChanged);
  const follow = (index: number) => {
    setVisiblePage(index);
    settle(index);
  };
  return (
    <div className={css.pager}>
      <ContentRow isPager firstIndex={current} onPageChanged={follow}>
        {views.map((view, index) => (
          <div key={index} className={css.page}>
            {view && (
              <DetailsHeader
                isPaged
                card={view.card}
                accessories={view.accessories}
                preview={index === current ? view.preview : undefined}
              />
            )}
          </div>
        ))}
      </ContentRow>
      <div className={css.dots}>
        <PageDots count={views.length} current={visiblePage} />
      </div>
    </div>
  );
}
