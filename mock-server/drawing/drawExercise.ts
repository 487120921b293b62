import type { Colors } from './colors.ts';
import type { Exercise, ExerciseName } from './exercises.ts';
import { bodyDuring, exercises } from './exercises.ts';
import type { Joints, Point } from './figure.ts';
import { drawFigure, FLOOR } from './figure.ts';

const armHeights = { high: 14, middle: 46, low: 88 };

const xsOf = (body: Joints): readonly number[] =>
  Object.values(body).flatMap((points) => points.map(([x]) => x));

/** Returns the horizontal extent of a body during a whole rep. */
function reachOf(name: ExerciseName): readonly [left: number, right: number] {
  const xs = [0, 0.5].flatMap((moment) => xsOf(bodyDuring(name, moment)));
  return [Math.min(...xs), Math.max(...xs)];
}

export const isLying = (name: ExerciseName): boolean => (exercises[name] as Exercise).on === 'mat';

/** Centers a body in its drawing. Lying bodies are drawn larger. */
function placeOf(name: ExerciseName) {
  const [left, right] = reachOf(name);
  return { size: isLying(name) ? 1.15 : 1, middle: (left + right) / 2 };
}

/** Returns the position of a joint in the drawing. */
export function jointInDrawing(name: ExerciseName, [x, y]: Point): Point {
  const { size, middle } = placeOf(name);
  return [(x - middle) * size, FLOOR + (y - FLOOR) * size];
}

/** Draws the trainer from the side, with a cable from its arm to the hand. */
function drawTrainer(exercise: Exercise, [x, y]: Point, trainerX: number, colors: Colors): string {
  const { arm, pushes = false } = exercise;
  if (!arm) return '';
  const towards = pushes ? 1 : -1;
  const tip = trainerX + towards * 17;
  const height = armHeights[arm];
  return `<rect x="${trainerX - 4}" y="4" width="8" height="92" rx="3" fill="${colors.dark}"/><path d="M${trainerX} ${height}H${tip}" stroke="${colors.dark}" stroke-width="5" stroke-linecap="round"/><path d="M${tip} ${height}L${x} ${y}" stroke="${colors.light}" stroke-width="1.2"/><circle cx="${tip}" cy="${height}" r="2.6" fill="${colors.light}"/>`;
}

function drawBase({ on }: Exercise, body: Joints, [left, right]: readonly [number, number]) {
  if (on === 'mat')
    return `<rect x="${left - 12}" y="${FLOOR - 1}" width="${right - left + 24}" height="4" rx="2"/>`;
  const [[x, y]] = body.trunk;
  if (on === 'bench')
    return `<path d="M${x - 13} ${y + 7}h26v5h-26ZM${x - 3} ${y + 10}h6V${FLOOR}h-6Z"/>`;
  return '';
}

/** Draws the accessory in the hand. A bar is shown from its end. */
const drawHeld = (thing: Exercise['holds'], [x, y]: Point, { light, dark }: Colors): string => {
  if (!thing) return '';
  const grip = `<circle cx="${x}" cy="${y}" r="3" fill="${light}"/>`;
  return thing === 'bar' ? `<circle cx="${x}" cy="${y}" r="5" fill="${dark}"/>${grip}` : grip;
};

/**
 * Draws a person during an exercise, with the equipment. `moment` is from 0 to 1. The trainer is
 * optional.
 */
export function drawExercise(
  name: ExerciseName,
  moment: number,
  colors: Colors,
  isOnTrainer = true,
): string {
  const exercise: Exercise = exercises[name];
  const body = bodyDuring(name, moment);
  const reach = reachOf(name);
  const { size, middle } = placeOf(name);
  const hand = body.nearArm[2];
  const wall = exercise.pushes ? reach[0] - 26 : reach[1] + 26;
  const parts = [
    isOnTrainer ? drawTrainer(exercise, hand, wall, colors) : '',
    `<g fill="${colors.light}">${drawBase(exercise, body, reach)}</g>`,
    drawFigure(body, colors),
    drawHeld(exercise.holds, hand, colors),
  ];
  const place = `translate(0 ${FLOOR}) scale(${size}) translate(${(-middle).toFixed(1)} ${-FLOOR})`;
  return `<g transform="${place}">${parts.join('')}</g>`;
}
