/*
 * Checks how goalSteps merges a member's saved goals with a draft. One table starts from the same
 * member and changes a single part of the draft per case, so the expected arrays show which later
 * steps are cleared. A separate test covers a member who has only the id of the primary goal.
 */
import { expect, test } from 'vitest';
import { UserInfo } from '#models/account/userInfo.ts';
import { UserGoal } from '#models/catalogue/goals.ts';
import { trainingEffectGoals as catalogue } from '../../../mock-server/data/catalogue/goals.ts';
import { noGoalId } from './goalChoices.ts';
import type { GoalDraft } from './goalDraft.ts';
import { goalSteps } from './goalDraft.ts';

const idOf = (name: string) => catalogue.goals!.find((goal) => goal.name === name)!.id;
const strength = idOf('Get Stronger');
const muscle = idOf('Build Muscle');
const endurance = idOf('Improve Endurance');
const stress = idOf('Relieve Stress');

/**
 * The goal "retired" has an id that the catalogue doesn't offer, so goalSteps has to drop it. That
 * is why the first case expects one tertiary goal although two are saved.
 */
const member = UserInfo.make({
  id: 'me',
  goals: [
    UserGoal.make({ goalId: strength, tier: 1 }),
    UserGoal.make({ goalId: muscle, tier: 2 }),
    UserGoal.make({ goalId: stress, tier: 3 }),
    UserGoal.make({ goalId: 'retired', tier: 3 }),
  ],
});

test.each<[string, GoalDraft, readonly (readonly string[])[]]>([
  ['keeps the goals that are still offered', {}, [[strength], [muscle], [stress]]],
  [
    'clears the other goals when the primary one changes',
    { primaryId: muscle },
    [[muscle], [], []],
  ],
  [
    'clears the tertiary goals when the secondary one changes',
    { secondaryId: endurance },
    [[strength], [endurance], []],
  ],
  [
    'clears the tertiary goals when the secondary one is removed',
    { secondaryId: noGoalId },
    [[strength], [noGoalId], []],
  ],
  ['can remove the tertiary goals', { tertiaryIds: [] }, [[strength], [muscle], []]],
])('goalSteps %s', (_change, draft, expected) => {
  // Compares the selected ids only. The options of each step aren't checked here.
  expect(goalSteps(catalogue, member, draft).map(({ chosen }) => chosen)).toEqual(expected);
});

test('goalSteps selects the primary goal of a member without a list of goals', () => {
  const record = UserInfo.make({ id: 'me', goalId: muscle });
  expect(goalSteps(catalogue, record, {}).map(({ chosen }) => chosen)).toEqual([[muscle], [], []]);
});
