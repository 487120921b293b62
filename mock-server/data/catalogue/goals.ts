import { goalIds } from '#models/catalogue/goalIds.ts';
import {
  ContentTrainingEffectGoal,
  Goal,
  GoalMetric,
  GoalRelation,
  TrainingEffectGoals,
} from '#models/catalogue/goals.ts';
import type { Random } from '../random.ts';

/** A goal without a metric. The app has no texts of its own for it. */
const STRESS_RELIEF = '0c6f2f0e-3f5b-4f0d-9a53-2d1c7b1e8a46';

const goal = (id: string, name: string, description: string): Goal =>
  Goal.make({ id, name, description, active: true, filterItemId: `goal-${id}` });

export const goals: readonly Goal[] = [
  goal(goalIds.strength, 'Get Stronger', 'Lift heavier than last month.'),
  goal(goalIds.muscleGrowth, 'Build Muscle', 'Add lean mass where you want it.'),
  goal(goalIds.weightLoss, 'Lose Weight', 'Burn more, keep the muscle.'),
  goal(goalIds.endurance, 'Improve Endurance', 'Go harder for longer.'),
  goal(
    goalIds.functionalStrength,
    'Functional Strength',
    'Carry, climb and play without a second thought.',
  ),
  goal(goalIds.movementQuality, 'Move Better', 'More range, better balance, fewer creaks.'),
  goal(goalIds.performance, 'Athletic Performance', 'Quick, explosive and hard to push over.'),
  goal(STRESS_RELIEF, 'Relieve Stress', 'Leave the day at the door.'),
];

const others = (...without: readonly string[]): readonly string[] =>
  goals.map(({ id }) => id).filter((id) => !without.includes(id));

export const trainingEffectGoals = TrainingEffectGoals.make({
  goals,
  relations: [goalIds.strength, goalIds.muscleGrowth, goalIds.weightLoss].map((id) => {
    const secondaryGoalIds = [
      goalIds.muscleGrowth,
      goalIds.functionalStrength,
      goalIds.endurance,
    ].filter((one) => one !== id);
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
    const score = (goalMet ? random.between(70, 98) : random.between(8, 65)) / 100;
    return ContentTrainingEffectGoal.make({ goalId, score, rawScore: score * 100, goalMet });
  });

/** The metrics of the goals. A metric has the same id as its goal. */
export const goalMetrics: readonly GoalMetric[] = goals
  .filter(({ id }) => id !== STRESS_RELIEF)
  .map(({ id, name, description }) => GoalMetric.make({ id, goalId: id, name, description }));
