import {
  breadcrumbProperties,
  isRecommended,
  workoutProperties,
} from '#features/content/contentProperties.ts';
import { exploreFilterProperties } from '#features/filters/exploreFilterProperties.ts';
import { commonTexts } from '#l10n/common.ts';
import { formatDate } from '#l10n/format.ts';
import type { AppState } from '#models/AppState.ts';
import { buildWorkoutBlocks } from '#models/builder/blocks.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { durationMinutes } from '#models/catalogue/workoutValues.ts';
import type { Duration } from '#models/kernel/dateTime.ts';
import { minutes } from '#models/kernel/dateTime.ts';
import type { MobilePlayerExtra } from '#models/navigation/extras.ts';
import type { TimelinePlayerValue } from '#models/player/playback.ts';
import type { PlayerWorkoutSet } from '#models/player/playerWorkoutSet.ts';
import { selectCurrentStrengthScores } from '#store/selectors.ts';
import type { TrackedEvent } from '#telemetry/analytics.ts';
import type { EndReason } from '../session/sessionReducer.ts';
import { firstActiveSection } from '../video/sections.ts';

type Properties = TrackedEvent['properties'];

/** Analytics properties for all events during a workout on the phone. */
export const playedWorkoutProperties = (state: AppState, workout: Workout): Properties => ({
  ...workoutProperties(state, workout),
  deviceType: 'mobile',
  fromWhere: 'in workout',
  isTandemWorkout: 'false',
});

/** Returns the number of the round that a set belongs to, counted from the start of the workout. */
function roundOf({ sets }: Workout, { blockNumber, repetition }: PlayerWorkoutSet) {
  const blocks = buildWorkoutBlocks(sets);
  if (blocks.length === 0) return undefined;
  const earlier = blocks.slice(0, Math.max(0, blockNumber - 1));
  return String(earlier.reduce((sum, block) => sum + block.sets, repetition));
}

/** Returns the analytics properties for the current position, for events of the controls. */
export function momentProperties(
  state: AppState,
  workout: Workout,
  current: TimelinePlayerValue,
  elapsedDuration: Duration,
): Properties {
  const set = firstActiveSection(current, 'workoutSet')?.workoutSet;
  return {
    sectionTitle: firstActiveSection(current, 'sectionTitle')?.title,
    movementName: set && state.movements?.get(set.movementId)?.name,
    moveRepCount: set && roundOf(workout, set),
    workoutDuration: wholeMinutes(elapsedDuration),
  };
}

/** Returns the additional properties for the start of a workout. */
export function startProperties(state: AppState, extra: MobilePlayerExtra): Properties {
  const { workout, fromWhere, fromWhereSubPage, entrySource } = extra;
  return {
    ...(entrySource && breadcrumbProperties(entrySource)),
    fromWherePage: fromWhere,
    fromWhereSubPage,
    estimatedDuration: String(durationMinutes(workout.duration) ?? 0),
    isGroupWorkout: 'false',
    isOwner: 'false',
    isParticipant: 'false',
    isTandemWorkout: 'false',
    isTemplateWorkout: 'false',
    publishedAt: workout.publishedAt && formatDate(workout.publishedAt, 'M/d/y'),
    recommended: String(isRecommended(state, workout.id)),
    targetArea: workout.targetArea && commonTexts.targetArea(workout.targetArea),
    workoutActivityId: state.ongoingWorkoutActivityId,
    ...workoutProperties(state, workout),
    ...exploreFilterProperties(),
  };
}

const wholeMinutes = (duration: Duration): string => String(Math.trunc(duration / minutes(1)));

/** Formats a number with at least one decimal ("3.0"), as the analytics service expects it. */
const decimalText = (value: number): string =>
  Number.isInteger(value) ? value.toFixed(1) : String(value);

/** Returns the totals of the member's workouts. Empty until both statistics have loaded. */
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

/** Returns the additional properties for the end of a workout. */
export function endProperties(
  state: AppState,
  reason: EndReason,
  elapsedDuration: Duration,
): Properties {
  const score = selectCurrentStrengthScores(state)?.get('overall')?.score;
  return {
    endReason: reason === 'timeOut' ? 'time out' : reason,
    workoutCompleted: String(reason === 'completed'),
    workoutDuration: wholeMinutes(elapsedDuration),
    strengthScore: score === undefined ? undefined : decimalText(score),
    ...totalsOf(state),
  };
}
