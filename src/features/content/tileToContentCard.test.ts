/*
 * Checks the card made from a catalogue tile, one rule per case. All cases share one state with
 * two goals, a completed workout and a completed program, and each compares just the fields it
 * names.
 */
import { expect, test } from 'vitest';
import type { ContentCardView } from '#design/cards/ContentCardView.ts';
import { Goal } from '#models/catalogue/goals.ts';
import { ProgramWorkoutsData } from '#models/catalogue/program.ts';
import { Tile } from '#models/catalogue/tile.ts';
import { newAppState } from '#store/newAppState.ts';
import { selectKnown, tileToContentCard } from './tileToContentCard.ts';

/**
 * The name doubles as the id and map key, so tiles below can refer to goals by name.
 */
const goal = (name: string, active: boolean) =>
  [name, Goal.make({ id: name, name, description: '', active })] as const;
/**
 * Only workout `w` and program `p` are done; cases use `v` and `q` for ones that aren't.
 */
const state = newAppState({
  goals: new Map([goal('Get Lean', false), goal('Build Muscle', true)]),
  completedWorkouts: ['w'],
  completedPrograms: ['p'],
});
const strengthBasics = { programName: 'Strength Basics', weeks: 4, workoutsPerWeek: 3 };
const third = ProgramWorkoutsData.make({ ...strengthBasics, workoutNumber: 3 });

// Minutes never show as 0 for a short video: 29 seconds give 1, and 90 seconds give 2. A program
// without `workoutsPerWeek` shows minutes instead of a schedule. In the goal case, 'gone' is
// unknown and 'Get Lean' is inactive, so the third id supplies the name.
test.each<{ what: string; tile: Partial<Tile>; card: Partial<ContentCardView> }>([
  { what: '29 seconds', tile: { duration: 29 }, card: { minutes: 1 } },
  {
    what: 'a program',
    tile: { type: 'program', weeks: 4, workoutsPerWeek: 3, duration: 60, targetArea: 'core' },
    card: { weeks: 4, workoutsPerWeek: 3, targetArea: undefined },
  },
  {
    what: 'a program of unknown length',
    tile: { type: 'program', weeks: 4, duration: 90 },
    card: { minutes: 2 },
  },
  {
    what: 'a workout of a program',
    tile: { title: 'Push Day', programId: 'q', programWorkoutsData: third },
    card: { title: 'Strength Basics', subtitle: 'Workout 3', isCompleted: false },
  },
  {
    what: 'an adjustable workout',
    tile: { isAdjustable: true, level: 'beginner' },
    card: { level: 'custom' },
  },
  {
    what: 'an active goal',
    tile: { goalIds: ['gone', 'Get Lean', 'Build Muscle'] },
    card: { goal: 'Build Muscle' },
  },
  { what: 'a completed workout', tile: { workoutId: 'w' }, card: { isCompleted: true } },
  {
    what: 'a workout of a completed program',
    tile: { workoutId: 'v', programId: 'p' },
    card: { isCompleted: true },
  },
  {
    what: 'a completed workout of an active program',
    tile: { workoutId: 'w', programId: 'q' },
    card: { isCompleted: true },
  },
  { what: 'an empty tile', tile: {}, card: { title: '', minutes: undefined, isCompleted: false } },
])('tileToContentCard creates the card of $what', ({ tile, card }) => {
  // The spread comes last, so a case can replace the default type `workout`.
  expect(
    tileToContentCard(Tile.make({ type: 'workout', ...tile }), selectKnown(state)),
  ).toMatchObject(card);
});
