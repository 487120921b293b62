import { useRef } from 'react';
import { ContentCard } from '#design/cards/ContentCard.tsx';
import { ContentRow } from '#design/cards/ContentRow.tsx';
import { Section } from '#design/screen/Section.tsx';
import { commonTexts } from '#l10n/common.ts';
import type { Program } from '#models/catalogue/program.ts';
import { Workout } from '#models/catalogue/workout.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import type { ProgramForm } from '#store/programAdjustments.ts';
import { workoutCard } from '../workoutSections.ts';
import { completedIn, programEntries } from './programEntries.ts';

interface ProgramWorkoutsRowProps {
  readonly program: Program;
  readonly form?: ProgramForm | undefined;
  readonly breadcrumbs?: EventBreadcrumbs | undefined;
}

/** The workouts of a program side by side, each a way to its details. */
export function ProgramWorkoutsRow({ program, form, breadcrumbs }: ProgramWorkoutsRowProps) {
  const row = useRef<HTMLDivElement>(null);
  const cards = useFromStore((state) => {
    const isCompleted = completedIn(state, program);
    return programEntries(state, program, form).map((entry) => ({
      ...workoutCard(state, entry.workout ?? Workout.make({ id: entry.workoutId })),
      title: commonTexts.workoutNum(entry.number),
      subtitle: undefined,
      isAdjustable: false, // the page says so of the whole program
      isCompleted: isCompleted(entry),
    }));
  });
  if (cards.length === 0) return null;
  const { id: programId, name: programName, isAdjustable = false } = program;
  const open = (index: number) =>
    goTo('detailsWorkouts', {
      programId,
      index,
      isAdjustable,
      programName,
      fromWhere: 'Details',
      totalWorkouts: program.workoutsPerWeek * program.weeks,
      fullScreenDialog: true,
      fromDynamicLink: false,
      extra: {
        breadcrumbs,
        adjustmentIds: form,
        // The member finds the row where they have left off.
        onPageChanged: (page) =>
          row.current?.querySelectorAll('li')[page]?.scrollIntoView({ block: 'nearest' }),
      },
    });
  return (
    <Section title={commonTexts.workouts}>
      <div ref={row}>
        <ContentRow>
          {cards.map((card, at) => (
            <ContentCard key={at} size="card" view={card} onTap={() => open(at)} />
          ))}
        </ContentRow>
      </div>
    </Section>
  );
}
