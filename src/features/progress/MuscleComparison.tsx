/*
 * Shows two muscle maps, one for the muscles of a workout and one for the member's readiness, and
 * switches between them with a scroll container. Scrolling updates `position`, and the title,
 * legend, dots and `aria-hidden` flags follow from it. A tap only starts a scroll, so both
 * gestures change the state by the same path. While the store has no readiness, there is no pager
 * and the first map stays.
 */
import type { CSSProperties } from 'react';
import { useRef, useState } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { MuscleMapPair } from '#design/cards/MuscleMapPair.tsx';
import { LegendSwatch } from '#design/figures/LegendSwatch.tsx';
import { PageDots } from '#design/figures/PageDots.tsx';
import { smoothly } from '#design/motion/isStill.ts';
import { Section } from '#design/screen/Section.tsx';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import { progressTexts } from '#l10n/progress.ts';
import type { MuscleGroupUtilization } from '#models/progress/muscles.ts';
import { useFromStore } from '#store/appStore.ts';
import css from './MuscleComparison.module.css';

/**
 * Has the same order as `titles`: index 0 belongs to the workout, index 1 to readiness. `shown`
 * indexes both, so reorder them together.
 */
const legends = [
  [
    [detailsTexts.highVolume, 'var(--foregroundColor)'],
    [detailsTexts.lowVolume, 'var(--foregroundColor15)'],
  ],
  [
    [progressTexts.fresh, 'rgb(64 239 144 / 80%)'],
    [progressTexts.recovering, 'light-dark(rgb(198 202 205 / 80%), rgb(165 169 171 / 80%))'],
    [commonTexts.fatigued, 'rgb(255 50 62 / 80%)'],
  ],
] as const;
const titles = [commonTexts.targetMuscles, commonTexts.muscleReadiness] as const;

interface MuscleComparisonProps {
  /** How hard each muscle works in a workout. */
  readonly muscles: readonly MuscleGroupUtilization[];
}

/** The muscles that a workout needs; a swipe or a tap away those of the member that have rested. */
export function MuscleComparison({ muscles }: MuscleComparisonProps) {
  const readiness = useFromStore((state) => state.muscleReadiness);
  const pager = useRef<HTMLDivElement>(null);
  const [position, setPosition] = useState(0);
  // The switch happens halfway: at 0.49 the first title and legend still show, at 0.5 the second.
  const shown = position < 0.5 ? 0 : 1;
  const follow = () => {
    const { scrollLeft, clientWidth } = pager.current!;
    // A width of 0 has no usable quotient. The clamp absorbs overscroll: at 390 pixels wide, a
    // `scrollLeft` of -39 gives 0 instead of -0.1.
    if (clientWidth > 0) setPosition(Math.min(Math.max(scrollLeft / clientWidth, 0), 1));
  };
  // Sets no state itself, because the scroll events reach `follow`. At 390 pixels wide, page 0
  // scrolls to 390 and page 1 back to 0.
  const turn = () =>
    pager.current!.scrollTo({
      left: (1 - shown) * pager.current!.clientWidth,
      behavior: smoothly(),
    });
  return (
    <Section title={titles[shown]}>
      <div className={css.maps} style={{ '--position': position } as CSSProperties}>
        <div className={css.target} aria-hidden={shown === 1}>
          <MuscleMapPair muscles={muscles} />
        </div>
        {readiness && (
          <>
            <div className={css.readiness} aria-hidden={shown === 0}>
              <MuscleMapPair mode="readiness" muscles={readiness} />
            </div>
            <div ref={pager} className={css.pager} onScroll={follow}>
              {titles.map((title, page) => (
                <Tappable
                  key={title}
                  feedback="none"
                  label={`${titles[1 - page]} ${progressTexts.view}`}
                  onTap={turn}
                  className={css.page}
                >
                  {null}
                </Tappable>
              ))}
            </div>
          </>
        )}
      </div>
      <p key={shown} className={css.legend}>
        {legends[shown].map(([text, color]) => (
          <span key={text} className={css.entry}>
            <LegendSwatch color={color} />
            {text}
          </span>
        ))}
      </p>
      {readiness && <PageDots count={2} current={shown} />}
    </Section>
  );
}
