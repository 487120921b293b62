import type { Size } from '#models/size.ts';

export interface Box extends Size {
  readonly left: number;
  readonly top: number;
}

export interface Beside {
  /** The other side is taken where there is more room; 'below' unless given. */
  readonly side?: 'above' | 'below' | undefined;
  /** Which of their edges stand in line; the middles unless given. */
  readonly align?: 'left' | 'middle' | 'right' | undefined;
  /** Between the two: 8 pixels, unless given. */
  readonly gap?: number | undefined;
}

interface Place {
  readonly left: number;
  readonly top: number;
  readonly side: 'above' | 'below';
  /** Where an arrow points at the anchor, from the left edge of the box. */
  readonly arrowAt: number;
}

/** So far an arrow stays away from the corners. */
const CORNER = 16;

const between = (least: number, value: number, most: number): number =>
  Math.max(least, Math.min(value, most));

/** Finds the place of a box beside an anchor. It never leaves its room, and rather covers the anchor. */
export function placeBeside(
  anchor: Box,
  { width, height }: Size,
  room: Box,
  { side: wished = 'below', align = 'middle', gap = 8 }: Beside = {},
): Place {
  const roomAt = {
    above: anchor.top - gap - room.top,
    below: room.top + room.height - (anchor.top + anchor.height + gap),
  };
  const other = wished === 'below' ? 'above' : 'below';
  const side = height <= roomAt[wished] || roomAt[wished] >= roomAt[other] ? wished : other;
  const top = side === 'below' ? anchor.top + anchor.height + gap : anchor.top - gap - height;
  const lefts = {
    left: anchor.left,
    middle: anchor.left + (anchor.width - width) / 2,
    right: anchor.left + anchor.width - width,
  };
  const left = between(room.left, lefts[align], room.left + room.width - width);
  return {
    left,
    top: between(room.top, top, room.top + room.height - height),
    side,
    arrowAt: between(CORNER, anchor.left + anchor.width / 2 - left, width - CORNER),
  };
}
