import { PoseLandmarkType } from '../../src/models/devices/pose.ts';

/** The position of a person in front of the camera. */
interface Stance {
  /** Direction of the body in degrees. 0 faces the camera, and 90 shows the right side. */
  readonly angle: number;
  /** Height of the body, as a fraction of the image's height. */
  readonly height: number;
  readonly armsDown?: boolean;
  readonly feetTogether?: boolean;
  /** True if only the torso is recognized, because it is too dark. */
  readonly inTheDark?: boolean;
}

export const PICTURE = { width: 720, height: 1280 };
const MIDDLE = 0.52;

export const stances = {
  front: { angle: 0, height: 0.7 },
  side: { angle: 90, height: 0.7 },
  turned: { angle: 40, height: 0.7 },
  tooClose: { angle: 0, height: 1.2 },
  tooFar: { angle: 0, height: 0.2 },
  armsDown: { angle: 0, height: 0.7, armsDown: true },
  feetTogether: { angle: 0, height: 0.7, feetTogether: true },
  dark: { angle: 0, height: 0.7, inTheDark: true },
  nobody: undefined,
} satisfies Readonly<Record<string, Stance | undefined>>;
export type StanceName = keyof typeof stances;

type Place = readonly [aside: number, down: number, ahead: number];

/** The left half of a body with a height of 100. The right half mirrors it. */
const body: Readonly<Record<string, Place>> = {
  nose: [0, 8, 9],
  EyeInner: [1.2, 6.5, 8],
  Eye: [2.5, 6.5, 7.5],
  EyeOuter: [3.8, 6.5, 7],
  Ear: [6, 7, 1],
  mouth: [1.8, 10.5, 8],
  Shoulder: [10.5, 19, 0],
  Elbow: [14.3, 33.5, 0],
  Wrist: [18, 48, 1],
  Thumb: [17.5, 50, 3],
  Index: [19, 53, 2],
  Pinky: [19.5, 52, 0],
  Hip: [7, 50, 0],
  Knee: [8, 71, 1],
  Ankle: [9, 94, -1],
  Heel: [9, 97, -4],
  FootIndex: [10, 98, 9],
};

const armsDown: typeof body = {
  Elbow: [11, 34, 0],
  Wrist: [11, 49, 1],
  Thumb: [10, 51, 3],
  Index: [11, 54, 2],
  Pinky: [11, 53, 0],
};
const feetTogether: typeof body = {
  Knee: [4, 71, 1],
  Ankle: [3, 94, -1],
  Heel: [3, 97, -4],
  FootIndex: [3, 98, 9],
};
const seenInTheDark = /Shoulder|Hip/;

/** Returns the landmarks of a pose, in the format of the phone's camera. */
export function poseOf(name: StanceName) {
  const stance: Stance | undefined = stances[name];
  if (!stance) return { landmarks: {} };
  const places = {
    ...body,
    ...(stance.armsDown && armsDown),
    ...(stance.feetTogether && feetTogether),
  };
  const turn = (stance.angle * Math.PI) / 180;
  const landmarks = PoseLandmarkType.values
    .filter((member) => !stance.inTheDark || seenInTheDark.test(member))
    .map((member) => {
      const [aside, down, ahead] = places[member.replace(/left|right/i, '')]!;
      const left = /right/i.test(member) ? -aside : aside;
      const across = (left * Math.cos(turn) + ahead * Math.sin(turn)) / 100;
      const away = (left * Math.sin(turn) - ahead * Math.cos(turn)) / 100;
      const type = PoseLandmarkType.write(member);
      const x = 0.5 + (across * stance.height * PICTURE.height) / PICTURE.width;
      const y = MIDDLE + (down / 100 - 0.5) * stance.height;
      const isInPicture = Math.max(Math.abs(x - 0.5), Math.abs(y - 0.5)) < 0.5;
      const world = {
        worldX: across * 1.75,
        worldY: (down / 100 - 0.5) * 1.75,
        worldZ: away * 1.75,
      };
      const likelihood = isInPicture ? 0.98 : 0.1;
      return {
        type,
        x,
        y,
        z: away,
        ...world,
        inFrameLikelihood: likelihood,
        worldVisibility: likelihood,
      };
    });
  return { landmarks: Object.fromEntries(landmarks.map((one) => [one.type, one])) };
}

/** Returns the size of the camera image, and the position of the person in it. */
export function previewInfoOf(name: StanceName) {
  const found = Object.values(poseOf(name).landmarks);
  const xs = found.map(({ x }) => x);
  const ys = found.map(({ y }) => y);
  const isThere = found.length > 0;
  return {
    ...PICTURE,
    rotation: 0,
    isFlipped: true,
    poseRectLeft: isThere ? Math.min(...xs) : 0,
    poseRectTop: isThere ? Math.min(...ys) : 0,
    poseRectRight: isThere ? Math.max(...xs) : 0,
    poseRectBottom: isThere ? Math.max(...ys) : 0,
    horizontalAngle: stances[name]?.angle ?? 0,
  };
}
