/*
 * Holds the fixed list of training goals and derives everything else about goals from it: how they
 * relate, what their metrics are and how strongly a workout or program serves each one. The ids
 * are constants, so relations and scores can refer to a goal without searching by name. Scores are
 * drawn from the random source that the caller hands in, one draw per goal in list order.
 */
import {
  ContentTrainingEffectGoal,
  Goal,
  GoalMetric,
  GoalRelation,
  TrainingEffectGoals,
} from '#models/catalogue/goals.ts';
import type { Random } from '../random.ts';

// The app has texts and colors for these goals, by their ids.
const ENDURANCE = '8fd57zir-df31-435c-b10c-60f01a3398fe';
const FUNCTIONAL_STRENGTH = 'cbfae767-8d3d-4e7d-b682-c46935503473';
const MOVEMENT_QUALITY = '6e93bbb0-bc42-452a-8bd5-1221804a3e53';
export const MUSCLE_GROWTH = '04bae524-6a6d-4ed8-bf40-e17260364649';
const PERFORMANCE = 'd165ab32-17cf-4c6d-859a-e423eac0e591';
export const STRENGTH = 'd1eaa16e-fb4c-4d5e-8077-5ab6a35c13a6';
export const WEIGHT_LOSS = '35677646-4789-4c0e-8f97-d27ce7b998f5';
const STRESS_RELIEF = '0c6f2f0e-3f5b-4f0d-9a53-2d1c7b1e8a46';

/**
 * The filterItemId made here becomes the id of the goal's item in the filters, so both change
 * together.
 */
const goal = (id: string, name: string, description: string): Goal =>
  Goal.make({ id, name, description, active: true, filterItemId: `goal-${id}` });

/**
 * Reordering this list also changes which draw each goal gets in trainingEffectOf.
 */
export const goals: readonly Goal[] = [
  goal(STRENGTH, 'Get Stronger', 'Lift heavier than last month.'),
  goal(MUSCLE_GROWTH, 'Build Muscle', 'Add lean mass where you want it.'),
  goal(WEIGHT_LOSS, 'Lose Weight', 'Burn more, keep the muscle.'),
  goal(ENDURANCE, 'Improve Endurance', 'Go harder for longer.'),
  goal(
    FUNCTIONAL_STRENGTH,
    'Functional Strength',
    'Carry, climb and play without a second thought.',
  ),
  goal(MOVEMENT_QUALITY, 'Move Better', 'More range, better balance, fewer creaks.'),
  goal(PERFORMANCE, 'Athletic Performance', 'Quick, explosive and hard to push over.'),
  goal(STRESS_RELIEF, 'Relieve Stress', 'Leave the day at the door.'),
];

/**
 * Keeps the order of `goals` and leaves out the ids given.
 */
const others = (...without: readonly string[]): readonly string[] =>
  goals.map(({ id }) => id).filter((id) => !without.includes(id));

export const trainingEffectGoals = TrainingEffectGoals.make({
  goals,
  relations: [STRENGTH, MUSCLE_GROWTH, WEIGHT_LOSS].map((id) => {
    // A goal can't be secondary to itself. Muscle growth is in this list, so it keeps two
    // secondary goals, while strength and weight loss keep three.
    const secondaryGoalIds = [MUSCLE_GROWTH, FUNCTIONAL_STRENGTH, ENDURANCE].filter(
      (one) => one !== id,
    );
    // Whatever is neither the goal nor secondary to it. Of the eight goals, strength leaves four
    // here and muscle growth five.
    const tertiaryGoalIds = others(id, ...secondaryGoalIds);
    return GoalRelation.make({ id, secondaryGoalIds, tertiaryGoalIds });
  }),
});

/** Returns the effect of a workout or program on each goal. It is highest for its own goals. */
export const trainingEffectOf = (
  goalIds: readonly string[],
  random: Random,
): readonly ContentTrainingEffectGoal[] =>
  goals.map(({ id: goalId }) => {
    const goalMet = goalIds.includes(goalId);
    // The two ranges don't overlap, so a goal that is met, from 0.70, scores above one that is
    // not, up to 0.65. Multiplying back for rawScore can leave a tiny rounding error: 0.29 * 100
    // is just under 29.
    const score = (goalMet ? random.between(70, 98) : random.between(8, 65)) / 100;
    return ContentTrainingEffectGoal.make({ goalId, score, rawScore: score * 100, goalMet });
  });

/** The metrics of the goals. A metric has the same id as its goal. */
export const goalMetrics: readonly GoalMetric[] = goals
  .filter(({ id }) => id !== STRESS_RELIEF)
  .map(({ id, name, description }) => GoalMetric.make({ id, goalId: id, name, description }));
