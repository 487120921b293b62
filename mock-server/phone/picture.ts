/*
 * Draws a simulated camera image on a canvas and turns it into JPEG bytes. The landmarks come from
 * poseOf as fractions of the image, and paint scales them to pixels. It covers the whole canvas
 * with the wall first, so nothing of the previous stance remains.
 */
import { colorsOf } from '../drawing/colors.ts';
import type { StanceName } from './poses.ts';
import { PICTURE, poseOf, stances } from './poses.ts';

const { near, far, arm } = colorsOf(224);
const limbs = {
  arm: ['SHOULDER', 'ELBOW', 'WRIST'],
  leg: ['HIP', 'KNEE', 'ANKLE', 'FOOT_INDEX'],
};
const trunk = ['LEFT_SHOULDER', 'LEFT_HIP', 'RIGHT_HIP', 'RIGHT_SHOULDER', 'LEFT_SHOULDER'];

export const newPicture = (): HTMLCanvasElement =>
  Object.assign(document.createElement('canvas'), PICTURE);

/** Paints the camera image of a room with a person. */
export function paint(canvas: HTMLCanvasElement, name: StanceName): void {
  const context = canvas.getContext('2d');
  if (!context) return; // tests have no canvas
  const { width, height } = PICTURE;
  const wall = context.createLinearGradient(0, 0, width, height);
  wall.addColorStop(0, 'hsl(224 22% 52%)');
  wall.addColorStop(1, 'hsl(264 20% 26%)');
  context.fillStyle = wall;
  context.fillRect(0, 0, width, height);
  const stance = stances[name];
  if (!stance) return;

  const isDark = name === 'dark';
  // The dark pose has only shoulders and hips, so drawing its limbs would fail on missing
  // landmarks. The front pose is drawn instead and darkened at the end.
  const { landmarks } = poseOf(isDark ? 'front' : name);
  // Line widths scale with the body: at a height of 0.7, size is 896 pixels, and a leg is about 72
  // pixels wide.
  const size = stance.height * height;
  const draw = (names: readonly string[], thickness: number, color: string) => {
    context.beginPath();
    for (const landmark of names) {
      const { x, y } = landmarks[landmark]!;
      context.lineTo(x * width, y * height);
    }
    Object.assign(context, { lineWidth: thickness * size, strokeStyle: color });
    context.stroke();
  };
  Object.assign(context, { lineCap: 'round', lineJoin: 'round' });
  const side = (which: string, parts: readonly string[]) => parts.map((part) => `${which}_${part}`);
  const isFromTheSide = stance.angle > 20;
  // At an angle of 40 or 90, the left side is farther away, so it is painted first and the trunk
  // and right limbs can cover it.
  draw(side('LEFT', limbs.leg), 0.08, isFromTheSide ? far : near);
  draw(side('LEFT', limbs.arm), 0.055, isFromTheSide ? far : arm);
  draw(trunk, 0.09, near);
  context.fillStyle = near;
  // Fills the path that draw left behind for the trunk, so no other path may begin in between.
  context.fill(); // the torso, between shoulders and hips
  draw(side('RIGHT', limbs.leg), 0.08, near);
  context.beginPath();
  const [left, right] = [landmarks['LEFT_EAR']!, landmarks['RIGHT_EAR']!];
  const [x, y] = [((left.x + right.x) / 2) * width, left.y * height];
  context.arc(x, y, 0.07 * size, 0, 2 * Math.PI);
  context.fill();
  draw(side('RIGHT', limbs.arm), 0.055, arm);
  if (isDark) {
    context.fillStyle = 'rgb(0 0 0 / 0.85)';
    context.fillRect(0, 0, width, height);
  }
}

/** Returns the current image as a JPEG file. */
export const photoOf = async (canvas: HTMLCanvasElement): Promise<Uint8Array> =>
  new Promise((resolve) =>
    canvas.toBlob(async (blob) => resolve(new Uint8Array(await blob!.arrayBuffer())), 'image/jpeg'),
  );
