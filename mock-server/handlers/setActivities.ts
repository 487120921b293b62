/*
 * Joins the sets in a workout's history with the set activities that belong to them. Recorded
 * activities take precedence; without them, equivalent ones are derived from the history, one per
 * side. The result is then grouped by movement, block and repetition, and each set of the history
 * looks up its group to receive ids and feedback. Nothing is stored: derived activities are built
 * again on each call, with the same ids for the same history.
 */
import type { TriggeredFeedback } from '#models/activity/formFeedback.ts';
import { WorkoutSetActivity } from '#models/activity/setActivity.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { MovementSet } from '#models/catalogue/movementSet.ts';
import type { MovementSummary } from '#models/progress/movementStatistics.ts';
import { groupBy } from '../data/lists.ts';
import type { Member } from '../data/members/member.ts';

/** A completed workout and its member. */
export interface Found {
  readonly history: WorkoutHistory;
  readonly member: Member;
}

/**
 * A set is split only if both sides are present. With just one of them, the set itself counts as a
 * single entry.
 */
const sidesOf = (set: MovementSet): readonly MovementSet[] =>
  set.leftSideMovementSet && set.rightSideMovementSet
    ? [set.leftSideMovementSet, set.rightSideMovementSet]
    : [set];

/**
 * The id is built from positions, so it is stable between calls: the second side of the second set
 * of the third movement gets the workout's id plus "-3-2-1". An unsplit set also ends in 0 there,
 * but its sideNumber field stays undefined. Only the first side of the first set can start a
 * block.
 */
function invent(history: WorkoutHistory, summary: MovementSummary, movementAt: number) {
  const { movementId, blockNumber = 1, blockStart = false, sets = [] } = summary;
  return sets.flatMap((set, index) =>
    sidesOf(set).map((side, sideNumber, sides) =>
      WorkoutSetActivity.make({
        id: [history.id, movementAt + 1, index + 1, sideNumber].join('-'),
        workoutActivityId: history.id,
        workoutId: history.workoutId,
        movementId,
        blockNumber,
        blockStart: blockStart && index === 0 && sideNumber === 0,
        prescribedReps: side.repGoal,
        prescribedDuration: side.durationGoal,
        dropSet: side.dropSet,
        resistanceLevel: side.resistanceLevel,
        repetition: index + 1,
        repetitionTotal: sets.length,
        setGroup: movementAt + 1,
        burnout: side.burnout ?? false,
        spotter: side.spotterMode === 'spotter',
        eccentric: side.eccWeight !== undefined,
        chains: side.chainsWeight !== undefined,
        flex: side.flexWeight !== undefined,
        warmUp: side.warmUp,
        skipDemo: true,
        skipSetup: true,
        finalSet: false,
        calibration: side.weightControlMode !== undefined,
        practice: false,
        sideNumber: sides.length > 1 ? sideNumber : undefined,
        beginTime: side.beginTime!,
        endTime: side.endTime!,
        duration: side.duration ?? 0,
        isUploaded: true,
      }),
    ),
  );
}

/**
 * Returns the sets of a workout, with a separate entry for each side. They are generated if no
 * phone has sent them.
 */
export const setActivitiesOf = ({ history, member }: Found): readonly WorkoutSetActivity[] =>
  member.recordings.get(history.id)?.sets ??
  (history.movementSets ?? []).flatMap((summary, index) => invent(history, summary, index));

/** Adds the ids of the recordings and the feedback to the sets of a workout. */
export function withRecordings(
  found: Found,
  feedbackOn: (set: WorkoutSetActivity) => readonly TriggeredFeedback[],
): WorkoutHistory {
  // An undefined block or repetition counts as 1, so that a history set without these values still
  // finds activities numbered 1.
  const keyOf = (movementId: string, blockNumber = 1, repetition = 1) =>
    `${movementId} ${blockNumber} ${repetition}`;
  const activities = groupBy(setActivitiesOf(found), (one) =>
    keyOf(one.movementId, one.blockNumber, one.repetition),
  );
  const movementSets = found.history.movementSets?.map((summary) => ({
    ...summary,
    sets: summary.sets?.map((set) => {
      const key = keyOf(summary.movementId, summary.blockNumber, set.repetition);
      // Both sides of a set share one key, so a two-sided set gets two ids. A set without
      // activities gets empty lists.
      const own = activities.get(key) ?? [];
      return {
        ...set,
        associatedSetActivityIds: own.map(({ id }) => id),
        triggeredFeedback: own.flatMap(feedbackOn),
      };
    }),
  }));
  return { ...found.history, movementSets };
}
