/*
 * Shows the workouts of a program as a row of cards and keeps the row in step with the pager that
 * a tap opens. `programEntries` supplies the workouts in the shown variation, and their order
 * links everything: the same index identifies the card, the page in the pager and the list item to
 * scroll to.
 */
import { useRef } from 'react';
import { ContentCard } from '#design/cards/ContentCard.tsx';
import { ContentRow } from '#design/cards/ContentRow.tsx';
import { Section } from '#design/screen/Section.tsx';
import type { PageForm } from '#features/programs/useProgramForm.ts';
import { commonTexts } from '#l10n/common.ts';
import type { Program } from '#models/catalogue/program.ts';
import { Workout } from '#models/catalogue/workout.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { useFromStore } from '#store/appStore.ts';
import { openProgramWorkoutPager } from '../openProgramWorkoutPager.ts';
import { workoutCard } from '../workoutSections.ts';
import { completedIn, programEntries } from './programEntries.ts';

export interface ProgramWorkoutsRowProps {
  readonly program: Program;
  /**
   * `shown` decides which cards appear, while `chosen` goes along to the pager.
   */
  readonly form: PageForm;
  readonly breadcrumbs?: EventBreadcrumbs | undefined;
}

/** A row with the workouts of a program. A tap opens the details of a workout. */
export function ProgramWorkoutsRow({ program, form, breadcrumbs }: ProgramWorkoutsRowProps) {
  const row = useRef<HTMLDivElement>(null);
  const cards = useFromStore((state) => {
    const isCompleted = completedIn(state, program);
    // A workout that hasn't loaded gets a bare one with just its id, so that no card is missing
    // and the indexes still match.
    return programEntries(state, program, form.shown).map((entry) => ({
      ...workoutCard(state, entry.workout ?? Workout.make({ id: entry.workoutId })),
      title: commonTexts.workoutNum(entry.number),
      subtitle: undefined,
      isAdjustable: false, // the page shows this once for the whole program
      isCompleted: isCompleted(entry),
    }));
  });
  if (cards.length === 0) return null;
  // Scroll the row to the workout that the member views in the pager.
  const onPageChanged = (page: number) =>
    row.current?.querySelectorAll('li')[page]?.scrollIntoView({ block: 'nearest' });
  // The pager calls `onPageChanged` with an index from 0, so page 2 scrolls to the third card. If
  // the row is gone by then, nothing happens.
  const extra = { breadcrumbs, adjustmentIds: form.chosen, onPageChanged };
  const open = (index: number) => openProgramWorkoutPager(program, index, extra, 'Details');
  return (
    <Section title={commonTexts.workouts}>
      <div ref={row}>
        <ContentRow>
          {cards.map((card, index) => (
            <ContentCard key={index} size="card" view={card} onTap={() => open(index)} />
          ))}
        </ContentRow>
      </div>
    </Section>
  );
}
