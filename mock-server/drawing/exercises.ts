/*
 * Maps the words in a title to one of a limited number of exercises, and computes the body's
 * position at any moment of a rep. An entry combines a pattern, two poses and the equipment to
 * draw. `exerciseIn` goes through the entries from top to bottom and stops at the first match, so
 * their order is part of the logic. `bodyDuring` then blends the two poses of the chosen entry and
 * converts the result to joints.
 */
import type { Joints, Pose } from './figure.ts';
import { jointsOf, poseBetween } from './figure.ts';

/** A type of exercise, which many movements share. */
export interface Exercise {
  /** Matches titles that belong to the exercise. */
  readonly words: RegExp;
  /**
   * Shown at the beginning and again at the end of a rep, so repeated reps join without a jump.
   */
  readonly start: Pose;
  /**
   * The turning point of the rep. Together with `start` it determines the horizontal extent by
   * which a drawing is centered.
   */
  readonly end: Pose;
  /** Height of the trainer's arm to which the cable is attached. */
  readonly arm?: 'high' | 'middle' | 'low';
  /**
   * A bar gets a dark disc behind the light grip, and handles get the grip alone. Without a value,
   * the hand stays empty.
   */
  readonly holds?: 'bar' | 'handles';
  /** True if the trainer is behind the person, who pushes away from it. */
  readonly pushes?: boolean;
  /**
   * Affects more than the equipment: `mat` also marks the person as lying, which enlarges the
   * drawing and changes the visible part of the picture. A bench is placed under the first point
   * of the trunk.
   */
  readonly on?: 'mat' | 'bench';
}

/**
 * Patterns are tested against titles in lower case, so capitals in them would never match. They
 * also must not have the global flag, because `test` would then remember its position from one
 * title to the next. Without `more`, an exercise has no equipment and no trainer is drawn. An
 * example of the order at work is "Leg Curl", which matches `kick` before it can reach `curl`. For
 * "Single Leg Deadlift", the lookahead in `squat` rejects the word "leg", so the search goes on to
 * `hinge`.
 */
const exercise = (
  words: RegExp,
  start: Pose,
  end: Pose,
  more: Omit<Exercise, 'words' | 'start' | 'end'> = {},
): Exercise => ({ words, start, end, ...more });

/** The first match in a title is used, so "dip" has to precede "bench" for "Bench Dip". */
export const exercises = {
  pushUp: exercise(
    /push.?up|dip|burpee/,
    [114, 0, 0, 6, 4, -66, -66, -66, -66],
    [98, -100, 25, -96, 28, -82, -82, -82, -82],
    { on: 'mat' },
  ),
  run: exercise(
    /knees|climber|\bhop|jump|\brun|cardio|interval|lightning|sweat|hotel|warm|high-?intensity/,
    [172, -50, 40, 45, 140, 95, -5, -8, -22],
    [172, 45, 140, -50, 40, -8, -22, 20, -35],
  ),
  box: exercise(
    /jab|box(?! breath)|round|combination|southpaw|chin down|hands up/,
    [172, 35, 150, 50, 140, 22, -6, -22, -32],
    [166, 92, 92, 30, 155, 26, -8, -26, -34],
  ),
  dog: exercise(
    /dog\b|yoga|flow|pulse|stretch|mobil|barre|pike|cat|bear/,
    [50, 50, 50, 54, 52, -37, -37, -40, -36],
    [114, 0, 0, 6, 4, -66, -66, -66, -66],
    { on: 'mat' },
  ),
  sit: exercise(
    /breath|meditat|sleep|rest|pigeon|pose|switch|recover|calm/,
    [180, 25, 70, 32, 76, 84, -96, 98, -84],
    [180, 120, 160, 128, 166, 84, -96, 98, -84],
    { on: 'mat' },
  ),
  bridge: exercise(
    /bridge|thrust|glute(?! kick)|roll|natal/,
    [-90, 84, 88, 84, 88, 140, 34, 136, 30],
    [-62, 66, 84, 66, 84, 112, 2, 108, 0],
    { on: 'mat' },
  ),
  plank: exercise(
    /plank|core|superman|spine|side body|crawl|anti/,
    [102, 0, 90, 4, 90, -78, -78, -78, -78],
    [102, 0, 90, 4, 90, -100, -96, -78, -78],
    { on: 'mat' },
  ),
  crunch: exercise(
    /crunch|bug|hollow|v.?up|pilates|hundred|classical|reformer|mat\b|abs/,
    [-97, 236, 244, 240, 248, 98, 92, 96, 92],
    [-132, 92, 92, 98, 96, 132, 126, 128, 122],
    { on: 'mat' },
  ),
  kick: exercise(
    /kick|leg curl|abduction|strap|footwork/,
    [172, 60, 80, 66, 84, -4, -12, 5, -5],
    [150, 62, 84, 68, 88, -62, -74, 8, -6],
    { arm: 'low' },
  ),
  lunge: exercise(
    /lunge|split|\bstep|walk|ankle|balance/,
    [180, -4, 4, 6, 8, 10, 2, -8, -16],
    [178, -4, 4, 6, 8, 84, -2, -12, -82],
    { holds: 'handles' },
  ),
  squat: exercise(
    /squat|\bleg(?!.*(dead|curl))|lower|stance|thigh|wall sit|calf/,
    [178, 24, 150, 32, 152, 7, -3, -3, -8],
    [152, 26, 146, 34, 148, 88, -22, 80, -26],
    { arm: 'low', holds: 'bar', pushes: true },
  ),
  chop: exercise(
    /chop|\blift\b|\bturn\b|drive|off the tee|pallof|rotat|golf|swing|hips|twist|side bend/,
    [168, 128, 132, 134, 138, 28, 6, -24, -14],
    [158, 22, 26, 30, 34, 34, -4, -20, -26],
    { arm: 'high', holds: 'handles' },
  ),
  curl: exercise(
    /curl|arms|biceps|hammer/,
    [180, 2, 8, 10, 16, 8, 0, -8, -12],
    [180, 10, 146, 18, 150, 8, 0, -8, -12],
    { arm: 'low', holds: 'bar' },
  ),
  pushdown: exercise(
    /triceps|pushdown|skull|extension/,
    [172, 0, 122, 8, 126, 12, 0, -8, -14],
    [168, 4, 12, 12, 18, 12, 0, -8, -14],
    { arm: 'high', holds: 'handles' },
  ),
  hinge: exercise(
    /deadlift|hinge|pull through|hamstring|strength|heavy|five|foundation|full body|superset|eccentric/,
    [180, 4, 4, 10, 10, 5, -2, -3, -8],
    [112, 0, 0, 6, 6, 34, -14, 28, -18],
    { arm: 'low', holds: 'bar' },
  ),
  pulldown: exercise(
    /pulldown|pull.?up|lat\b|top shelf/,
    [176, 160, 168, 168, 174, 88, 0, 80, -4],
    [188, 10, 150, 18, 154, 88, 0, 80, -4],
    { arm: 'high', holds: 'bar', on: 'bench' },
  ),
  row: exercise(
    /row|back|shrug|pull/,
    [128, 34, 34, 40, 40, 34, -12, 12, -26],
    [136, -62, 54, -50, 60, 34, -12, 12, -26],
    { arm: 'low', holds: 'handles' },
  ),
  raise: exercise(
    /raise|fly|shoulder|reach/,
    [180, 8, 12, -6, -2, 12, 0, -10, -14],
    [180, 96, 100, -96, -100, 12, 0, -10, -14],
    { arm: 'low', holds: 'handles' },
  ),
  overhead: exercise(
    /overhead|upper|tempo/,
    [180, 34, 164, 26, 168, 14, 0, -12, -18],
    [180, 170, 176, 178, 184, 14, 0, -12, -18],
    { arm: 'low', holds: 'bar' },
  ),
  press: exercise(
    /press|chest|push|bench/,
    [166, -52, 84, -44, 88, 34, -2, -22, -40],
    [162, 84, 90, 90, 94, 34, -2, -22, -40],
    { arm: 'middle', holds: 'handles', pushes: true },
  ),
} as const satisfies Record<string, Exercise>;

/**
 * Derived from the keys, so a new entry extends the type by itself. This works because `satisfies`
 * checks the entries without widening the keys to `string`.
 */
export type ExerciseName = keyof typeof exercises;
/**
 * Keeps the order in which the entries are written, which `exerciseIn` depends on. `drawPicture`
 * also picks from this list at random when a title matches nothing, so adding, removing or moving
 * an entry can change the pictures of existing ids. The cast is needed because `Object.keys`
 * returns plain strings.
 */
export const exerciseNames = Object.keys(exercises) as readonly ExerciseName[];

/** Returns the exercise that a title mentions. */
export const exerciseIn = (title: string): ExerciseName | undefined =>
  exerciseNames.find((name) =>
    exercises[name].words.test(title.toLowerCase().replaceAll('-', ' ')),
  );

/**
 * Returns the joints during a rep. A `moment` of 0 or 1 is the start position, and 0.5 the end
 * position.
 */
export function bodyDuring(name: ExerciseName, moment: number): Joints {
  // Both poses come from the same entry, so they describe the same exercise and can be blended.
  const { start, end } = exercises[name];
  // The cosine turns the moment into the share of the end pose: 0 gives 0, 0.25 gives 0.5, 0.5
  // gives 1, and 1 gives 0 again. The movement slows down towards both poses, whereas a linear
  // blend would reverse abruptly. Since the share stays between 0 and 1, the body doesn't
  // overshoot either pose.
  return jointsOf(poseBetween(start, end, (1 - Math.cos(2 * Math.PI * moment)) / 2));
}
