import type { Size } from '#models/size.ts';

export interface Rect extends Size {
  readonly left: number;
  readonly top: number;
}

export interface PopoverPlacement {
  /**
   * The preferred side. Defaults to 'below'. If the box doesn't fit, the side with more room is
   * used.
   */
  readonly side?: 'above' | 'below' | undefined;
  /** The edges that are aligned. Defaults to 'middle', which aligns the centers. */
  readonly align?: 'left' | 'middle' | 'right' | undefined;
  /** Distance between the box and its anchor, in pixels. Defaults to 8. */
  readonly gap?: number | undefined;
}

interface Place {
  readonly left: number;
  readonly top: number;
  readonly side: 'above' | 'below';
  /** Distance of the arrow from the left edge of the box, in pixels. */
  readonly arrowAt: number;
}

/** Minimum distance of the arrow from the corners, in pixels. */
const CORNER = 16;

const between = (min: number, value: number, max: number): number =>
  Math.max(min, Math.min(value, max));

/**
 * Returns the position of a box beside an anchor. The box never leaves the room, and covers the
 * anchor if necessary.
 */
export function positionPopover(
  anchor: Rect,
  { width, height }: Size,
  room: Rect,
  { side: preferredSide = 'below', align = 'middle', gap = 8 }: PopoverPlacement = {},
): Place {
  const roomAt = {
    above: anchor.top - gap - room.top,
    below: room.top + room.height - (anchor.top + anchor.height + gap),
  };
  const other = preferredSide === 'below' ? 'above' : 'below';
  const side =
    height <= roomAt[preferredSide] || roomAt[preferredSide] >= roomAt[other]
      ? preferredSide
      : other;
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
