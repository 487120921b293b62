/*
 * Places up to six badges at fixed positions chosen for their number. `BadgeCollage` cuts the
 * list, picks the matching row of `places` and hands each `Badge` its place and index. The badge
 * passes these on as CSS variables, so the stylesheet does the positioning.
 */
import type { CSSProperties } from 'react';
import { GlowingBadge } from '#design/figures/GlowingBadge.tsx';
import type { EarnedAchievement } from '../yearInReview.ts';
import css from './BadgeCollage.module.css';

type Place = readonly [x: number, y: number, diameter: number];

/** Positions by the number of badges, on a page of 375 by 812 pixels. */
const places: readonly (readonly Place[])[] = [
  [],
  [[88, 231, 150]],
  [
    [99, 372, 125],
    [100, 180, 125],
  ],
  [
    [163, 326, 132],
    [65, 185, 105],
    [32, 358, 79],
  ],
  [
    [202, 323, 120],
    [109, 204, 97],
    [80, 353, 75],
    [7, 260, 61],
  ],
  [
    [175, 323, 120],
    [82, 194, 97],
    [52, 353, 75],
    [-20, 260, 61],
    [305, 472, 67],
  ],
  [
    [150, 299, 120],
    [60, 170, 97],
    [30, 328, 75],
    [-40, 236, 61],
    [325, 356, 67],
    [265, 466, 94],
  ],
];
/**
 * Row n of `places` must hold exactly n entries, starting with an empty row for zero badges. Seven
 * rows therefore allow six badges, and a new row raises the limit by itself.
 */
const MOST = places.length - 1;

interface BadgeProps extends EarnedAchievement {
  readonly place: Place;
  readonly index: number;
}

function Badge({ achievement, times, place: [x, y, diameter], index }: BadgeProps) {
  const { assetId } = achievement;
  const place = { '--x': x, '--y': y, '--diameter': diameter, '--at': index };
  // The number appears only for an achievement earned more than once.
  return (
    <li className={css.badge} style={place as CSSProperties}>
      <GlowingBadge entry={{ achievement, assetId }} />
      {times > 1 && <span className={css.times}>{times}</span>}
    </li>
  );
}

/** Shows the first badges of the year. They pop up one after the other and float. */
export function BadgeCollage({
  achievements,
}: {
  readonly achievements: readonly EarnedAchievement[];
}) {
  // The cut keeps the lookups below within the table, which is why they can use `!`. Of eight
  // badges six are shown, and the third gets `places[6][2]`, at 30, 328 with a diameter of 75.
  const shown = achievements.slice(0, MOST);
  return (
    <ul className={css.collage} style={{ '--count': shown.length } as CSSProperties}>
      {shown.map((one, index) => (
        <Badge
          key={one.achievement.id}
          {...one}
          place={places[shown.length]![index]!}
          index={index}
        />
      ))}
    </ul>
  );
}
