/*
 * Lists the workouts of a program below its description and goals. Rows come from the workout
 * summaries of the enrollment, and their index links three things: the slot that gives the planned
 * duration, the fallback number in the title, and the page to open on a tap. Without a program
 * there are no rows, and without an enrollment just the description and goals appear.
 */
import { CircleCheck } from 'lucide';
import { Icon } from '#design/images/Icon.tsx';
import { ListRow } from '#design/rows/ListRow.tsx';
import { RowPicture } from '#design/rows/RowPicture.tsx';
import { openWorkoutSummary } from '#features/content/openWorkoutSummary.ts';
import { openProgramWorkoutPager } from '#features/details/openProgramWorkoutPager.ts';
import { commonTexts } from '#l10n/common.ts';
import { progressTexts } from '#l10n/progress.ts';
import { historyMinutes } from '#models/activity/historyFigures.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { ProgramEnrollment, Program } from '#models/catalogue/program.ts';
import { durationMinutes } from '#models/catalogue/workoutValues.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSlots } from '#store/programAdjustments.ts';
import css from './ProgramSummary.module.css';

interface ProgramWorkoutsProps {
  readonly program: Program | undefined;
  readonly enrollment: ProgramEnrollment | undefined;
}

/**
 * Chooses the target of a tapped row. A completed workout opens its own summary, and any other
 * opens the pager of the program at that workout.
 */
function openWorkout(
  history: WorkoutHistory,
  index: number,
  program: Program,
  { userId, workoutSummaries }: ProgramEnrollment,
): void {
  // The rank starts at 1, while the index passed to the pager starts at 0. The third row has rank
  // 3 and index 2.
  const breadcrumbs = {
    fromWhereTab: 'Home',
    fromWherePage: progressTexts.programSummary,
    fromWhereRankWithinRow: index + 1,
    numDisplayed: workoutSummaries.length,
  };
  const { id: workoutHistoryId, workoutId, activityType, completed } = history;
  if (completed)
    return openWorkoutSummary({ workoutHistoryId, workoutId, userId, activityType }, breadcrumbs);
  openProgramWorkoutPager(program, index, { breadcrumbs }, progressTexts.programSummary);
}

/** The description of a program, and its workouts. Completed workouts open their summary. */
export function ProgramWorkouts({ program, enrollment }: ProgramWorkoutsProps) {
  const goals = useFromStore((state) => state.goals);
  // The slots are matched to the summaries by index, so both lists need the same order. Changing
  // the order of one alone would show wrong durations.
  const slots = useFromStore((state) => program && selectSlots(state, program));
  // Goals that are not loaded or have no entry are left out, because an empty array adds nothing
  // in flatMap. If no name is left, the sentence about goals is omitted.
  const names = (program?.goalIds ?? []).flatMap((id) => goals?.get(id)?.name ?? []);
  return (
    <>
      <div className={css.about}>
        {names.length > 0 && (
          <p>{progressTexts.designedToHelpYou(names.join(' • ').toLowerCase())}</p>
        )}
        {program?.description && <p>{program.description}</p>}
      </div>
      <h2 className={css.heading}>{commonTexts.workouts}</h2>
      {program &&
        enrollment?.workoutSummaries.map((history, index) => {
          // A completed workout shows the minutes from its history, the others the planned
          // duration of their slot. If the result is 0 or undefined, the row has no minutes.
          const minutes = history.completed
            ? historyMinutes(history)
            : durationMinutes(slots?.[index]?.duration);
          return (
            <ListRow
              key={index}
              title={commonTexts.workoutNum(history.workoutNumber ?? index + 1)}
              facts={[history.name, minutes ? commonTexts.minutes(minutes) : undefined]}
              leading={<RowPicture isShaded assetId={history.assetId} />}
              trailing={
                history.completed ? (
                  <Icon of={CircleCheck} size={16} label={commonTexts.completed} />
                ) : undefined
              }
              onTap={() => openWorkout(history, index, program, enrollment)}
            />
          );
        })}
    </>
  );
}
