/** A circle whose top is visible in a box. Its ticks move exactly with the finger. */
interface Dial {
  readonly radius: number;
  /** Number of ticks on the whole circle. */
  readonly count: number;
  /** Distance from one tick to the next for a finger, in pixels. */
  readonly spacing: number;
  /** Height of the visible part, in pixels. */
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
 * Returns the first and the last tick to draw while the tick `index` is at the top. Near the first
 * and the last value, half of the circle is empty.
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
