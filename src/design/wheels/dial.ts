/** The circle whose top shows in a box of some width. Its ticks turn below a finger as if it held them. */
interface Dial {
  readonly radius: number;
  /** Of ticks, all the way round. */
  readonly count: number;
  /** Between two ticks, for a finger. */
  readonly spacing: number;
  /** Of what is seen of it. */
  readonly height: number;
}

const TICK = 24;

export function dialOf(width: number, ticksPerSegment: number): Dial {
  const radius = Math.round(width * 0.787);
  const segments = Math.max(19, Math.min(Math.round(width * 0.055), 80));
  const count = segments * ticksPerSegment;
  const radiansPerPixel = (2 * Math.asin(width / (2 * radius))) / width;
  const inner = radius - TICK;
  return {
    radius,
    count,
    spacing: (2 * Math.PI) / count / radiansPerPixel,
    height: inner - inner * Math.cos(Math.asin(width / (2 * inner))) + TICK,
  };
}

/**
 * The first and the last tick on the circle while one is at its top. Half of it is empty near the ends,
 * where the values end; between them it is full.
 */
export function ticksAround(index: number, count: number, last: number): readonly [number, number] {
  const half = Math.floor(count / 2);
  if (index < count / 4) return [0, Math.min(half, last)];
  if (index > last - count / 4) return [Math.max(0, last - half), last];
  return [0, count - 1];
}

export type TickKind = 'major' | 'mid' | 'minor';

export function tickKind(index: number, ticksPerSegment: number): TickKind {
  const at = index % ticksPerSegment;
  if (at === 0) return 'major';
  return at === ticksPerSegment / 2 ? 'mid' : 'minor';
}
