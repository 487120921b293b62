/*
 * Shows one badge per achievement in a scrollable row and reports the position while it moves.
 * Swipes and taps both end up in the scroll handler, so the parent learns the page from a single
 * source and this component keeps no page state.
 */
import { useLayoutEffect, useRef } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { GlowingBadge } from '#design/figures/GlowingBadge.tsx';
import { scrollToPage, visiblePageIndex } from '#design/measure/visiblePage.ts';
import { scrollBehavior } from '#design/motion/reducedMotion.ts';
import css from './AchievementDetails.module.css';
import type { Earned } from './earnedAchievements.ts';

interface AchievementCarouselProps {
  readonly achievements: readonly Earned[];
  readonly initialPage: number;
  /** Called with the scroll position in pages, such as 1.4. */
  readonly onMoved: (position: number) => void;
}

export function AchievementCarousel({
  achievements,
  initialPage,
  onMoved,
}: AchievementCarouselProps) {
  const row = useRef<HTMLUListElement>(null);
  // Runs before the browser paints, so the row doesn't first appear at another page. It passes no
  // scroll behavior, unlike a tap on a badge, and runs again only if the initial page changes.
  useLayoutEffect(() => {
    scrollToPage(row.current!, initialPage);
  }, [initialPage]);
  return (
    <ul
      ref={row}
      className={css.carousel}
      onScroll={({ currentTarget }) => onMoved(visiblePageIndex(currentTarget))}
    >
      {achievements.map(([entry], index) => (
        <li key={entry.achievementId}>
          <Tappable
            feedback="none"
            label={entry.name}
            className={css.badge}
            onTap={() => scrollToPage(row.current!, index, scrollBehavior())}
          >
            <GlowingBadge entry={entry} />
          </Tappable>
        </li>
      ))}
    </ul>
  );
}
