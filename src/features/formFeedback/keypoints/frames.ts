import type { Point } from '#models/size.ts';

const joints = {
  leftShoulder: 'LEFT_SHOULDER',
  rightShoulder: 'RIGHT_SHOULDER',
  leftHip: 'LEFT_HIP',
  rightHip: 'RIGHT_HIP',
  leftKnee: 'LEFT_KNEE',
  rightKnee: 'RIGHT_KNEE',
  leftAnkle: 'LEFT_ANKLE',
  rightAnkle: 'RIGHT_ANKLE',
} as const;
export type Joint = keyof typeof joints;

/** Positions of the member's joints in one frame, as fractions of its width and height. */
export interface KeypointFrame extends Readonly<Record<Joint, Point>> {
  /** Time in milliseconds, on the clock of the phone that has filmed. */
  readonly timestamp: number;
  /** Depth of each knee. A higher value is nearer to the phone. */
  readonly worldLeftKneeZ: number | undefined;
  readonly worldRightKneeZ: number | undefined;
}

function decimal(text = ''): number {
  const value = text.trim() === '' ? Number.NaN : Number(text);
  if (Number.isNaN(value)) throw new Error(text);
  return value;
}

/** Returns a function that parses the lines of a CSV file. `header` is its first line. */
export function readKeypointCsvLine(header: string): (line: string) => KeypointFrame {
  const columns = new Map(header.split(',').map((name, index) => [name, index]));
  const at = (column: string): number => {
    const position = columns.get(column);
    if (position === undefined) throw new Error(`Missing CSV header: ${column}`);
    return position;
  };
  return (line) => {
    const fields = line.split(',');
    const depth = (column: string): number | undefined => {
      const text = fields[columns.get(column) ?? -1]?.trim();
      return text && Number.isFinite(Number(text)) ? Number(text) : undefined;
    };
    const timestamp = decimal(fields[0]);
    const points = Object.entries(joints).map(([joint, name]) => {
      const x = decimal(fields[at(`${name}_x`)]);
      return [joint, { x, y: decimal(fields[at(`${name}_y`)]) }] as const;
    });
    return {
      timestamp,
      ...(Object.fromEntries(points) as Record<Joint, Point>),
      worldLeftKneeZ: depth('WORLD_LEFT_KNEE_z'),
      worldRightKneeZ: depth('WORLD_RIGHT_KNEE_z'),
    };
  };
}
