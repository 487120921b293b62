import type { Random } from '../data/random.ts';
import { randomFrom } from '../data/random.ts';
import type { Colors } from './colors.ts';
import { anyHue, colorsOf, drawLight, drawWall, floor } from './colors.ts';
import { drawExercise, isLying } from './drawExercise.ts';
import type { ExerciseName } from './exercises.ts';
import { exerciseIn, exerciseNames } from './exercises.ts';
import { drawMedal } from './medals.ts';
import { anyCoach, coachIn, drawPerson, anyPerson } from './people.ts';
import { drawStillLife, drawTrainer } from './things.ts';

interface Size {
  readonly width: number;
  readonly height: number;
}

/** The content of an image. It depends on the prefix of the id, and on words in the title. */
interface Subject {
  readonly id: string;
  readonly title: string;
  readonly exercise: ExerciseName;
  readonly random: Random;
  readonly colors: Colors;
}

const beside = (x: number, size: number, drawing: string): string =>
  `<g transform="translate(${x} 100) scale(${size}) translate(0 -100)">${drawing}</g>`;

/** Draws the start, middle and end of a rep side by side, with increasing brightness. */
function drawProgram({ exercise, colors }: Subject): string {
  const [size, step] = isLying(exercise) ? [1, 0] : [0.8, 38];
  return [0, 0.25, 0.5]
    .map((moment, index) => {
      const body = drawExercise(exercise, moment, colors, false);
      return `<g opacity="${0.3 + index * 0.35}">${beside((index - 1) * step, size, body)}</g>`;
    })
    .join('');
}

/** Draws the coach whom the video introduces, or a coach next to the trainer. */
function drawInfoVid({ id, random, colors }: Subject): string {
  const host = coachIn(id);
  if (host) return drawPerson(host);
  const explainer = beside(-22, 0.9, drawPerson(anyCoach(random)));
  return beside(34, 1, drawTrainer(colors)) + explainer;
}

const drawPortrait = ({ id, random, colors }: Subject): string =>
  drawPerson(coachIn(id) ?? anyPerson(random, colors.hue));

const drawWorkout = ({ exercise, random, colors }: Subject): string =>
  drawExercise(exercise, random.pick([0.25, 0.5]), colors);

/** `cutOut` has no background. `slide` leaves space for text in the middle. */
type Form = 'cutOut' | 'slide';

/** The drawing for each prefix of an id. */
const kinds: readonly (readonly [RegExp, (subject: Subject) => string, Form?])[] = [
  [/^(milestone|badge|icon)-/, ({ id }) => drawMedal(id), 'cutOut'],
  [/^(coach-live|live-coach)-/, drawPortrait, 'cutOut'],
  [/^(coach|member|selfie)-/, drawPortrait],
  [/^program-/, drawProgram],
  [/^info-vid-/, drawInfoVid],
  [/^article-/, ({ id, random, colors }) => drawStillLife(id, random, colors)],
  // The app shows a logo or text on these images.
  [/^(70583c97-|join-program)/, () => ''],
  [/^(dd51eda8|8433cc01|d143bee3|5996ef65)-/, drawWorkout, 'slide'],
  [/^/, drawWorkout],
];

/**
 * Returns the visible part of a drawing. It leaves space for the title at the bottom left. Lying
 * people are moved up, so that the title doesn't cover them.
 */
function viewOf({ width, height }: Size, isLow: boolean, form?: Form): string {
  if (form === 'slide') return 'viewBox="-75 -14 150 380" preserveAspectRatio="xMidYMin"';
  const shape = height / width;
  if (shape < 0.7) return `viewBox="-94 ${isLow ? 30 : -2} 124 138"`;
  if (shape > 1.4) return 'viewBox="-75 -24 150 190" preserveAspectRatio="xMidYMin"';
  if (shape > 1.1 && shape < 1.3)
    return `viewBox="-118 ${isLow ? 0 : -40} 180 126" preserveAspectRatio="xMidYMin"`;
  return `viewBox="-62 ${isLow ? 18 : -10} 124 126"`;
}

/** Draws the image for an id. The same id always results in the same image. */
export function drawPicture(id: string, size: Size, title = id): string {
  const random = randomFrom(id);
  const colors = colorsOf(coachIn(id)?.hue ?? anyHue(random));
  const [, draw, form] = kinds.find(([start]) => start.test(id))!;
  const exercise = exerciseIn(title) ?? random.pick(exerciseNames);
  const drawing = draw({ id, title, exercise, random, colors });
  const isLow = [drawWorkout, drawProgram].includes(draw) && isLying(exercise);
  const [wall, room] = form === 'cutOut' ? ['', ''] : [drawWall(colors), drawLight(random) + floor];
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${size.width}" height="${size.height}">${wall}<svg ${viewOf(size, isLow, form)} overflow="visible">${room}${drawing}</svg></svg>`;
}
