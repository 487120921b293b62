/*
 * Shows the muscles that a workout targets and, once the store has the member's readiness, a
 * second map that a pager switches to. The scroll offset of the pager is the single source of
 * truth: it becomes `position`, which feeds a CSS variable and is rounded to `shown`. From `shown`
 * follow the title, the legend, the current dot and which map is hidden from screen readers. A tap
 * doesn't set this state but scrolls the pager, whose scroll event then updates it.
 */
import type { CSSProperties } from 'react';
import { useRef, useState } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { MuscleLegend } from '#design/cards/MuscleLegend.tsx';
import { MuscleMapPair } from '#design/cards/MuscleMapPair.tsx';
import { PageDots } from '#design/figures/PageDots.tsx';
import { scrollToPage, visiblePageIndex } from '#design/measure/visiblePage.ts';
import { scrollBehavior } from '#design/motion/reducedMotion.ts';
import { Section } from '#design/screen/Section.tsx';
import { slugify } from '#design/testKey.ts';
import { commonTexts } from '#l10n/common.ts';
import { progressTexts } from '#l10n/progress.ts';
import type { MuscleGroupUtilization } from '#models/progress/muscles.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import css from './MuscleComparison.module.css';

/**
 * These three lists run in parallel: index 0 is the target muscles and index 1 the readiness, as
 * in `shown`. Change their order only together.
 */
const titles = [commonTexts.targetMuscles, commonTexts.muscleReadiness] as const;
const modes = ['utilization', 'readiness'] as const;
const legendNames = ['target', 'fresh'] as const;

interface MuscleComparisonProps {
  /** The muscles that a workout trains, with the effort of each. */
  readonly muscles: readonly MuscleGroupUtilization[];
}

/**
 * The muscles that a workout trains. A swipe or tap shows the readiness of the member's muscles.
 */
export function MuscleComparison({ muscles }: MuscleComparisonProps) {
  // Until this is there, no pager is rendered, so `position` keeps its initial 0 and the target
  // muscles stay shown.
  const readiness = useFromStore((state) => state.muscleReadiness);
  const gender = useFromStore((state) => selectSignedInMember(state)?.gender);
  const pager = useRef<HTMLDivElement>(null);
  const [position, setPosition] = useState(0);
  // Switches halfway through a swipe: 0.49 still gives page 0, 0.5 gives page 1.
  const shown = position < 0.5 ? 0 : 1;
  // `1 - shown` swaps 0 and 1. The ref is set by then, because only the pages inside the pager
  // call this.
  const flip = () => scrollToPage(pager.current!, 1 - shown, scrollBehavior());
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
            <div
              ref={pager}
              data-testid="e2e:muscle-view-comparison-gesture-detector"
              className={css.pager}
              onScroll={({ currentTarget }) => setPosition(visiblePageIndex(currentTarget))}
            >
              {titles.map((title, page) => (
                <Tappable
                  key={title}
                  feedback="none"
                  label={`${titles[1 - page]} ${progressTexts.view}`}
                  testKey={`e2e:${slugify(title)}-${gender ? `${gender.toLowerCase()}-` : ''}view`}
                  onTap={flip}
                  className={css.page}
                >
                  {null}
                </Tappable>
              ))}
            </div>
          </>
        )}
      </div>
      <div key={shown} data-testid={`e2e:${legendNames[shown]}-legend`} className={css.legend}>
        <MuscleLegend mode={modes[shown]} />
      </div>
      {readiness && <PageDots count={2} current={shown} />}
    </Section>
  );
}
