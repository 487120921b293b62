/*
 * Shows a row of tappable days and keeps the selected one in view. It holds no state: a tap goes
 * to `onSelect`, and the selection comes back as a prop. Each day gets its place in the list as
 * the CSS variable `--index`.
 */
import type { CSSProperties } from 'react';
import { Fragment, useEffect, useRef } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { scrollBehavior } from '#design/motion/reducedMotion.ts';
import { formatDate } from '#l10n/format.ts';
import { startOfWeek } from '#models/kernel/calendarDay.ts';
import css from './LiveDayStrip.module.css';

interface LiveDayStripProps {
  readonly days: readonly string[];
  readonly selected: string;
  readonly onSelect: (day: string) => void;
}

/** The days that have classes, with a line between weeks. */
export function LiveDayStrip({ days, selected, onSelect }: LiveDayStripProps) {
  const strip = useRef<HTMLDivElement>(null);
  // Runs after rendering, when `aria-pressed` already marks the new day. If `selected` isn't among
  // the days, no element matches and nothing scrolls.
  useEffect(() => {
    const pill = strip.current!.querySelector('[aria-pressed="true"]');
    pill?.scrollIntoView({ block: 'nearest', inline: 'center', behavior: scrollBehavior() });
  }, [selected]);
  // The week line compares each day with the one before it, so it also appears when days in
  // between are missing. The first day has none.
  return (
    <div ref={strip} className={css.strip}>
      {days.map((day, index) => (
        <Fragment key={day}>
          {index > 0 && startOfWeek(day) !== startOfWeek(days[index - 1]!) && (
            <span className={css.week} />
          )}
          <Tappable
            label={formatDate(day, 'EEEE, MMMM d')}
            aria-pressed={day === selected}
            testKey={`e2e:date-index-${index}`}
            className={css.day}
            style={{ '--index': index } as CSSProperties}
            onTap={() => onSelect(day)}
          >
            <span className={css.weekday}>{formatDate(day, 'E')}</span>
            {formatDate(day, 'd')}
          </Tappable>
        </Fragment>
      ))}
    </div>
  );
}
