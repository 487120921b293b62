import { coaches } from '../data/catalogue/coaches.ts';
import { slug } from '../data/names.ts';
import { randomFrom } from '../data/random.ts';
import { anyHue, colorsOf, drawFlatWall, drawLight, floor } from '../drawing/colors.ts';
import { drawExercise, jointInDrawing } from '../drawing/drawExercise.ts';
import type { ExerciseName } from '../drawing/exercises.ts';
import { bodyDuring, exerciseNames } from '../drawing/exercises.ts';
import type { Point } from '../drawing/figure.ts';
import type { Look } from '../drawing/people.ts';
import { coachIn, drawPerson } from '../drawing/people.ts';

/** Videos are in portrait format, like the phones that show them. */
export const FILM_SIZE = { width: 360, height: 640 };

/** The part of a drawing that fills the width of a video, and its center. */
const VIEW = { top: -2, width: 124, height: 126 };
const SHOWN_HEIGHT = (VIEW.width * FILM_SIZE.height) / FILM_SIZE.width;

/** The available scenes: exercises, and coaches who talk. */
export const sceneNames: readonly string[] = [
  ...exerciseNames,
  ...coaches.map(({ firstName }) => slug(firstName!)),
];

const isExercise = (scene: string): scene is ExerciseName =>
  (exerciseNames as readonly string[]).includes(scene);

/** Draws a coach who nods and sways. The end of the scene matches its start. */
function drawTalk(coach: Look, moment: number): string {
  const turn = 2 * Math.PI * moment;
  const tilt = 3 * Math.sin(turn);
  const nod = 1.6 * Math.sin(2 * turn);
  return `<g transform="translate(0 ${nod.toFixed(2)}) rotate(${tilt.toFixed(2)} 0 120)">${drawPerson(coach)}</g>`;
}

/** Draws a frame of a scene. `moment` is from 0 to 1. */
export function drawScene(scene: string, moment: number): string {
  const { width, height } = FILM_SIZE;
  const random = randomFrom(scene);
  const id = coaches.find(({ firstName }) => slug(firstName!) === scene)?.id;
  const coach = coachIn(`coach-${id}`);
  const colors = colorsOf(coach?.hue ?? anyHue(random));
  const drawing = isExercise(scene)
    ? drawExercise(scene, moment, colors)
    : drawTalk(coach!, moment);
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${drawFlatWall(colors)}<svg viewBox="${-VIEW.width / 2} ${VIEW.top} ${VIEW.width} ${VIEW.height}" overflow="visible">${drawLight(random)}${floor}${drawing}</svg></svg>`;
}

/**
 * Returns the pose landmarks in a frame, relative to its width and height. The right side of the
 * body is in front.
 */
export function landmarksDuring(name: ExerciseName, moment: number): Record<string, string> {
  const { trunk, nearLeg, farLeg } = bodyDuring(name, moment);
  const [hip, neck] = trunk;
  const aside = ([x, y]: Point, by: number): Point => [x + by, y];
  const joints: Record<string, Point> = {
    LEFT_SHOULDER: aside(neck, 4),
    RIGHT_SHOULDER: aside(neck, -4),
    LEFT_HIP: aside(hip, 3),
    RIGHT_HIP: aside(hip, -3),
    LEFT_KNEE: farLeg[1],
    RIGHT_KNEE: nearLeg[1],
    LEFT_ANKLE: farLeg[2],
    RIGHT_ANKLE: nearLeg[2],
  };
  const entries = Object.entries(joints).flatMap(([joint, point]) => {
    const [x, y] = jointInDrawing(name, point);
    return [
      [`${joint}_x`, (0.5 + x / VIEW.width).toFixed(4)],
      [`${joint}_y`, (0.5 + (y - VIEW.top - VIEW.height / 2) / SHOWN_HEIGHT).toFixed(4)],
    ];
  });
  return Object.fromEntries(entries) as Record<string, string>;
}
