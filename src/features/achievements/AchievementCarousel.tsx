import { useLayoutEffect, useRef } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { smoothly } from '#design/motion/isStill.ts';
import css from './AchievementDetails.module.css';
import type { Earned } from './earnedAchievements.ts';
import { GlowingBadge } from './GlowingBadge.tsx';

interface AchievementCarouselProps {
  readonly achievements: readonly Earned[];
  readonly initialPage: number;
  /** Where the member is, also between two pages: 1.4. */
  readonly onMoved: (position: number) => void;
}

/** From one badge to the next. Their own widths are told in whole pixels, which would add up. */
const pitchOf = ({ scrollWidth, clientWidth, childElementCount }: HTMLElement): number =>
  (scrollWidth - clientWidth) / Math.max(childElementCount - 1, 1);

export function AchievementCarousel({
  achievements,
  initialPage,
  onMoved,
}: AchievementCarouselProps) {
  const row = useRef<HTMLUListElement>(null);
  useLayoutEffect(() => {
    row.current!.scrollLeft = initialPage * pitchOf(row.current!);
  }, [initialPage]);
  const follow = () => {
    const width = pitchOf(row.current!);
    if (width > 0) onMoved(row.current!.scrollLeft / width); // else it is out of sight, or alone
  };
  return (
    <ul ref={row} className={css.carousel} onScroll={follow}>
      {achievements.map(([entry], at) => (
        <li key={entry.achievementId}>
          <Tappable
            feedback="none"
            label={entry.name}
            className={css.badge}
            onTap={() =>
              row.current!.scrollTo({ left: at * pitchOf(row.current!), behavior: smoothly() })
            }
          >
            <GlowingBadge entry={entry} />
          </Tappable>
        </li>
      ))}
    </ul>
  );
}
