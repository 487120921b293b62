/*
 * Lets the member choose 1 to 7 workout days through a step input or a scrolling wheel, both
 * driven by the same `stops`. Answers are day counts while the controls work with positions from
 * zero, so the value is shifted by one on the way in and out. The scroll position goes straight
 * into a CSS variable on the box, so following a movement needs no state change here.
 */
import type { CSSProperties } from 'react';
import { useCallback, useRef } from 'react';
import { useSize } from '#design/measure/useSize.ts';
import { SnapScroller } from '#design/wheels/SnapScroller.tsx';
import { StepInput } from '#design/wheels/StepInput.tsx';
import { commonTexts } from '#l10n/common.ts';
import { settingsTexts } from '#l10n/settings.ts';
import type { PickerProps } from '../profileQuestions.tsx';
import css from './DaysPerWeekPicker.module.css';

const days = [1, 2, 3, 4, 5, 6, 7];
const RECOMMENDED = 4;

/**
 * The cast is needed because `CSSProperties` doesn't know custom properties such as `--at`.
 */
const placeOf = (index: number) => ({ '--at': index }) as CSSProperties;

/** A horizontal wheel. The numbers grow towards the center. */
export function DaysPerWeekPicker({ value = RECOMMENDED, onChange }: PickerProps<number>) {
  const box = useRef<HTMLDivElement>(null);
  // Stays 0 until the box has been measured. The wheel is left out until then, because its spacing
  // is a share of this width.
  const width = useSize(box)?.width ?? 0;
  const follow = useCallback((position: number) => {
    box.current!.style.setProperty('--position', String(position));
  }, []);
  // The index is clamped to the list: a value of 0 gives 0, 4 gives 3 and 9 gives 6.
  const stops = {
    count: days.length,
    index: Math.max(1, Math.min(value, days.length)) - 1,
    onChange: (index: number) => onChange(index + 1),
  };
  return (
    <div ref={box} className={css.picker}>
      <p className={css.label} aria-hidden>
        {settingsTexts.daysPerWeek}
      </p>
      <div className={css.wheel} data-testid="e2e:workouts-per-week-page-view">
        <StepInput
          {...stops}
          label={settingsTexts.daysPerWeek}
          valueText={settingsTexts.formatDaysPerWeek(stops.index + 1)}
        />
        {width > 0 && (
          <SnapScroller {...stops} spacing={width * 0.22} onScroll={follow}>
            <ol className={css.days}>
              {days.map((day, index) => (
                <li
                  key={day}
                  className={css.day}
                  style={placeOf(index)}
                  data-testid={`e2e:workouts-per-week-item-${index}`}
                >
                  {day}
                </li>
              ))}
            </ol>
          </SnapScroller>
        )}
      </div>
      <p className={css.recommended} style={placeOf(RECOMMENDED - 1)}>
        {commonTexts.recommended}
      </p>
    </div>
  );
}
