import type { Colors } from './colors.ts';

/**
 * The pose of a body that faces right: the directions of its parts in degrees. 0 is down, 90 is
 * forward and 180 is up. The near limbs cover the far ones.
 */
export type Pose = readonly [
  trunk: number,
  nearUpperArm: number,
  nearForearm: number,
  farUpperArm: number,
  farForearm: number,
  nearThigh: number,
  nearShin: number,
  farThigh: number,
  farShin: number,
];

export type Point = readonly [x: number, y: number];

/** The y-coordinate of the floor. A standing body has a height of 100. */
export const FLOOR = 100;
const TRUNK = 28;
const NECK = 14;
const ARM = 15;
const LEG = 23;
const FOOT = 6;

/** Half the thickness of the body at its joints, in drawing order. */
const widths = {
  head: [7],
  trunk: [6, 7],
  arm: [3.8, 3.1, 2.5],
  leg: [5.4, 4, 2.8, 2],
} as const;

const round = (length: number): number => Math.round(length * 100) / 100;

const step = ([x, y]: Point, direction: number, length: number): Point => {
  const angle = (direction * Math.PI) / 180;
  return [round(x + length * Math.sin(angle)), round(y + length * Math.cos(angle))];
};

function arm(shoulder: Point, upper: number, lower: number) {
  const elbow = step(shoulder, upper, ARM);
  return [shoulder, elbow, step(elbow, lower, ARM)] as const;
}

function leg(hip: Point, thigh: number, shin: number) {
  const knee = step(hip, thigh, LEG);
  const ankle = step(knee, shin, LEG);
  // Feet are flat below an upright shin, and tilt with a leaning one.
  const lean = Math.min(1, Math.max(0, Math.abs(shin) / 40 - 0.5));
  return [hip, knee, ankle, step(ankle, 90 + shin * lean, FOOT)] as const;
}

function bodyAt(hip: Point, pose: Pose) {
  const [trunk, nearUpperArm, nearForearm, farUpperArm, farForearm, ...legs] = pose;
  const [nearThigh, nearShin, farThigh, farShin] = legs;
  const neck = step(hip, trunk, TRUNK);
  return {
    head: [step(neck, trunk, NECK)],
    trunk: [hip, neck],
    nearArm: arm(neck, nearUpperArm, nearForearm),
    farArm: arm(neck, farUpperArm, farForearm),
    nearLeg: leg(hip, nearThigh, nearShin),
    farLeg: leg(hip, farThigh, farShin),
  } as const;
}

export type Joints = ReturnType<typeof bodyAt>;

const lowest = (points: readonly Point[], halves: readonly number[]): number =>
  Math.max(...points.map(([, y], index) => y + halves[index]!));

/** Returns the joints of a body on the floor. The far foot is always at 0. */
export function jointsOf(pose: Pose): Joints {
  const { trunk, nearArm, farArm, nearLeg, farLeg } = bodyAt([0, 0], pose);
  const depth = Math.max(
    lowest(trunk, widths.trunk),
    ...[nearArm, farArm].map((points) => lowest(points, widths.arm)),
    ...[nearLeg, farLeg].map((points) => lowest(points, widths.leg)),
  );
  return bodyAt([-farLeg[2][0], FLOOR - depth], pose);
}

export const poseBetween = (one: Pose, other: Pose, share: number): Pose =>
  one.map((angle, index) => angle + (other[index]! - angle) * share) as unknown as Pose;

/** Draws a body part that connects these joints with varying thickness. */
function drawPart(points: readonly Point[], halves: readonly number[]): string {
  const discs = points.map(([x, y], index) => `<circle cx="${x}" cy="${y}" r="${halves[index]}"/>`);
  const bones = points.slice(1).map((end, index) => {
    const start = points[index]!;
    const direction = (Math.atan2(end[0] - start[0], end[1] - start[1]) * 180) / Math.PI;
    const corners = [
      step(start, direction + 90, halves[index]!),
      step(end, direction + 90, halves[index + 1]!),
      step(end, direction - 90, halves[index + 1]!),
      step(start, direction - 90, halves[index]!),
    ];
    return `M${corners.map((corner) => corner.join(' ')).join('L')}Z`;
  });
  return `${discs.join('')}<path d="${bones.join('')}"/>`;
}

/** Draws a body. Parts that are farther away are darker. */
export function drawFigure(body: Joints, { near, far, arm: nearest }: Colors): string {
  const neck = drawPart([body.trunk[1], body.head[0]], [3.4, 3]);
  return [
    `<g fill="${far}">${drawPart(body.farArm, widths.arm)}${drawPart(body.farLeg, widths.leg)}</g>`,
    `<g fill="${near}">${neck}${drawPart(body.head, widths.head)}${drawPart(body.trunk, widths.trunk)}${drawPart(body.nearLeg, widths.leg)}</g>`,
    `<g fill="${nearest}">${drawPart(body.nearArm, widths.arm)}</g>`,
  ].join('');
}
