import { expect, test } from 'vitest';
import { OngoingWorkoutState } from '#models/activity/workoutActivity.ts';
import { elapsedDuration } from '#models/activity/workoutCompletion.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { between, now, plus, seconds } from '#models/kernel/dateTime.ts';
import type { Pace } from '#models/player/playback.ts';
import type { PlayerWorkoutSet } from '#models/player/playerWorkoutSet.ts';
import type { Session, SessionEvent } from './sessionReducer.ts';
import {
  isSessionWorthSaving,
  newSession,
  ongoingStateOf,
  sessionReducer,
  timingOf,
} from './sessionReducer.ts';

const began = now();
const at = (second: number): DateTime => plus(began, seconds(second));
const set = (id: string): SessionEvent => ({
  kind: 'effort',
  set: { workoutSet: { id } as PlayerWorkoutSet },
});
const rest: SessionEvent = { kind: 'effort' };
const tick: SessionEvent = { kind: 'tick' };
const exit: SessionEvent = { kind: 'end', reason: 'exited' };

type Happening = readonly [second: number, event: Pace | SessionEvent, since?: 'asleep'];

/** Returns all states of a session, because each state only contains the latest set. */
function statesOf(happenings: readonly Happening[], resumed?: OngoingWorkoutState) {
  const states = [newSession(resumed)];
  const happen = (event: SessionEvent, second: number) =>
    states.push(sessionReducer(states.at(-1)!, event, at(second)));
  let last = happenings[0]![0];
  for (const [second, event, since] of happenings) {
    if (!since) while ((last += 4) < second) happen(tick, last);
    happen(typeof event === 'string' ? { kind: 'pace', pace: event } : event, second);
    last = second;
  }
  return states;
}

const after = (...given: Parameters<typeof statesOf>): Session => statesOf(...given).at(-1)!;
const setsIn = (states: readonly Session[]) => [
  ...new Set(states.flatMap(({ endedSet }) => endedSet ?? [])),
];

test.each<{ what: string; happens: readonly Happening[]; rested: number; exercised: number }>([
  {
    what: 'playing',
    happens: [
      [0, 'playing'],
      [100, tick],
    ],
    rested: 0,
    exercised: 100,
  },
  {
    what: 'a pause',
    happens: [
      [0, 'playing'],
      [10, 'paused'],
      [12.9, 'playing'],
      [100, tick],
    ],
    rested: 2,
    exercised: 98,
  },
  {
    what: 'a pause while the video loads',
    happens: [
      [0, 'playing'],
      [10, 'loading'],
      [20, 'paused'],
      [50, 'playing'],
      [100, tick],
    ],
    rested: 30,
    exercised: 60,
  },
  {
    what: 'a repeated pause event',
    happens: [
      [0, 'playing'],
      [10, 'paused'],
      [20, 'paused'],
      [30, 'playing'],
      [100, tick],
    ],
    rested: 20,
    exercised: 80,
  },
  {
    what: 'a night between two sets',
    happens: [
      [0, 'playing'],
      [40, tick],
      [30_040, tick, 'asleep'],
      [30_100, tick],
    ],
    rested: 0,
    exercised: 100,
  },
])('session counts $what once', ({ happens, rested, exercised }) => {
  const timing = timingOf(after(happens));
  expect(timing.restDuration).toBe(seconds(rested));
  expect(elapsedDuration(timing) - timing.restDuration).toBe(seconds(exercised));
});

const place = { workoutActivityId: 'monday', position: 42 };

test('session adds its durations to those of a resumed workout, and stops counting at the end', () => {
  const resumed = OngoingWorkoutState.make({
    ...place,
    lastShownDateTime: at(-1_000),
    totalDurationBySession: new Map([
      [at(-5_000), seconds(300)],
      [at(-2_000), seconds(200)],
    ]),
    loadingDuration: seconds(20),
    restDuration: seconds(7),
  });
  const state = after(
    [
      [0, 'playing'],
      [30, 'loading'],
      [40, 'playing'],
      [100, exit],
    ],
    resumed,
  );
  const ongoing = ongoingStateOf(state, place);
  expect(elapsedDuration(ongoing)).toBe(seconds(480 + 90));
  expect(ongoing).toMatchObject({
    restDuration: seconds(7),
    position: 42,
    lastShownDateTime: at(100),
  });
});

test.each<{ what: string; happens: readonly Happening[]; done: readonly [string, number][] }>([
  {
    what: 'at its own end',
    happens: [
      [5, set('a')],
      [35, rest],
    ],
    done: [['a', 30]],
  },
  {
    what: 'when the next set starts',
    happens: [
      [5, set('a')],
      [35, set('b')],
      [50, rest],
    ],
    done: [
      ['a', 30],
      ['b', 15],
    ],
  },
  {
    what: 'at the end of the workout',
    happens: [
      [5, set('a')],
      [15, exit],
      [20, exit],
    ],
    done: [['a', 10]],
  },
  {
    what: 'only once if its end is repeated',
    happens: [
      [5, set('a')],
      [15, rest],
      [20, rest],
    ],
    done: [['a', 10]],
  },
])('session ends a set: $what', ({ happens, done }) => {
  const sets = setsIn(statesOf([[0, 'playing'], ...happens]));
  expect(
    sets.map((one) => [one.workoutSet.id, between(one.beginTime, one.endTime) / seconds(1)]),
  ).toEqual(done);
});

test('session does not count pauses, loading or sleep as exercise', () => {
  const states = statesOf([
    [0, 'playing'],
    [1, 'paused'],
    [5, 'playing'],
    [6, set('a')],
    [10, 'paused'],
    [12.9, 'playing'],
    [20, 'loading'],
    [50, 'playing'],
    [150, tick, 'asleep'],
    [160, rest],
  ]);
  expect(setsIn(states)).toMatchObject([{ restDuration: seconds(132.9) }]);
});

test.each<{ next: string; happens: readonly Happening[]; done: readonly [string, number][] }>([
  {
    next: 'after it has continued',
    happens: [
      [1_001, set('a')],
      [1_021, rest],
    ],
    done: [['a', 35]],
  },
  {
    next: 'when another set starts',
    happens: [
      [1_005, set('b')],
      [1_015, rest],
    ],
    done: [
      ['a', 15],
      ['b', 10],
    ],
  },
  { next: 'when the workout ends', happens: [[1_005, exit]], done: [['a', 15]] },
])('session completes an interrupted set: $next', ({ happens, done }) => {
  const before = after([
    [0, 'playing'],
    [5, set('a')],
    [20, tick],
  ]);
  const states = statesOf([[1_000, 'playing'], ...happens], ongoingStateOf(before, place));
  expect(
    setsIn(states).map(({ workoutSet, beginTime, endTime, restDuration }) => [
      workoutSet.id,
      (between(beginTime, endTime) - restDuration) / seconds(1),
    ]),
  ).toEqual(done);
});

test.each([
  { second: 5_409, reason: undefined, ended: 5_409 },
  { second: 5_410, reason: 'timeOut', ended: 5_410 },
  { second: 40_000, reason: 'timeOut', ended: 5_410 },
])(
  'session with a pause from second 10 to $second has the end reason $reason',
  ({ second, reason, ended }) => {
    const states = statesOf([
      [0, 'playing'],
      [5, set('a')],
      [10, 'paused'],
      [second, 'playing', 'asleep'],
    ]);
    const state = states.at(-1)!;
    expect(state.end?.reason).toBe(reason);
    expect(timingOf(state)).toMatchObject({
      lastShownDateTime: at(ended),
      restDuration: seconds(ended - 10),
    });
    expect(setsIn(states).map(({ endTime }) => endTime)).toEqual(reason ? [at(ended)] : []);
  },
);

test('session ignores events after the end', () => {
  const completed: SessionEvent = { kind: 'end', reason: 'completed', shouldSave: true };
  const state = after([
    [0, 'playing'],
    [70, completed],
    [80, exit],
  ]);
  expect(state).toMatchObject({
    end: { reason: 'completed', shouldSave: true },
    elapsed: seconds(70),
  });
});

test.each([
  { length: 45, played: 5, isWorth: true },
  { length: 600, played: 59, isWorth: false },
  { length: 600, played: 60, isWorth: true },
])(
  'isSessionWorthSaving after $played s of a $length s video is $isWorth',
  ({ length, played, isWorth }) => {
    const state = after([
      [0, 'playing'],
      [played, 'paused'],
      [played + 500, exit],
    ]);
    expect(isSessionWorthSaving(state, seconds(length))).toBe(isWorth);
  },
);
