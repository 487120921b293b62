import {
  breadcrumbProperties,
  isRecommended,
  namesOf,
  workoutKindText,
} from '#features/content/contentProperties.ts';
import { commonTexts } from '#l10n/common.ts';
import { formatDate } from '#l10n/format.ts';
import type { AppState } from '#models/AppState.ts';
import { coachDisplayName } from '#models/catalogue/coach.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { durationMinutes } from '#models/catalogue/workoutValues.ts';
import type { Duration } from '#models/kernel/dateTime.ts';
import { minutes } from '#models/kernel/dateTime.ts';
import type { MobilePlayerExtra } from '#models/navigation/extras.ts';
import { selectCurrentStrengthScores } from '#store/selectors.ts';
import type { TrackedEvent } from '#telemetry/analytics.ts';
import type { EndReason } from '../session/session.ts';

type Properties = TrackedEvent['properties'];

/** What all events of a workout on the phone tell of it. */
export function workoutProperties(state: AppState, workout: Workout): Properties {
  const { programId, coachId = '' } = workout;
  const coach = state.coaches?.get(coachId);
  return {
    coach: coach && coachDisplayName(coach),
    deviceType: 'mobile',
    fromWhere: 'in workout',
    goal: namesOf(state.goals, workout.goalIds),
    isTandemWorkout: 'false',
    level: workout.level,
    program: String(programId !== undefined),
    workoutId: workout.id,
    workoutSubType: workout.type,
    workoutTitle: workout.title,
    workoutType: workoutKindText(workout).toLowerCase(),
    workoutTrainingType:
      namesOf(state.trainingTypes, workout.trainingTypeIds) || workout.trainingType,
    programId,
    programName: state.programs?.get(programId ?? '')?.name,
  };
}

/** What the start of a workout tells besides. */
export function startProperties(state: AppState, extra: MobilePlayerExtra): Properties {
  const { workout, fromWhere, fromWhereSubPage, entrySource } = extra;
  const { deviceType: _device, fromWhere: _within, ...known } = workoutProperties(state, workout);
  return {
    ...(entrySource && breadcrumbProperties(entrySource)),
    fromWherePage: fromWhere,
    fromWhereSubPage,
    estimatedDuration: String(durationMinutes(workout.duration) ?? 0),
    isGroupWorkout: 'false',
    isOwner: 'false',
    isParticipant: 'false',
    isTemplateWorkout: 'false',
    publishedAt: workout.publishedAt && formatDate(workout.publishedAt),
    recommended: String(isRecommended(state, workout.id)),
    targetArea: workout.targetArea && commonTexts.targetArea(workout.targetArea),
    workoutActivityId: state.ongoingWorkoutActivityId,
    ...known,
  };
}

/** As the receiver writes figures that may have decimals: "3.0". */
const decimalText = (value: number): string =>
  Number.isInteger(value) ? value.toFixed(1) : String(value);

/** How often the member has trained; nothing until both statistics are known. */
function totalsOf({ statistics }: AppState): Properties {
  const [workouts, programs] = [statistics?.get('workouts'), statistics?.get('programs')];
  if (workouts?.$ !== 'StatisticWorkouts' || programs?.$ !== 'StatisticPrograms') return {};
  const { total = 0, totalCustomWorkouts, totalFreeliftWorkouts } = workouts;
  const { totalProgramWorkouts: inPrograms = 0 } = programs;
  return {
    totalWorkouts: String(total),
    totalProgramWorkouts: decimalText(inPrograms),
    totalNonProgramGuidedWorkouts: decimalText(total - inPrograms),
    totalCustomWorkouts: totalCustomWorkouts?.toString(),
    totalFreeLifts: totalFreeliftWorkouts?.toString(),
  };
}

/** What its end tells besides. */
export function endProperties(
  state: AppState,
  reason: EndReason,
  elapsedDuration: Duration,
): Properties {
  const score = selectCurrentStrengthScores(state)?.get('overall')?.score;
  return {
    endReason: reason === 'timeOut' ? 'time out' : reason,
    workoutCompleted: String(reason === 'completed'),
    workoutDuration: String(Math.trunc(elapsedDuration / minutes(1))),
    strengthScore: score === undefined ? undefined : decimalText(score),
    ...totalsOf(state),
  };
}
