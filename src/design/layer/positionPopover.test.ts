/*
 * Runs a table of cases through `positionPopover` with the same room and a 40-pixel square anchor.
 * Each case names only the anchor's corner and what differs from the defaults.
 */
import { expect, test } from 'vitest';
import type { PopoverPlacement } from './positionPopover.ts';
import { positionPopover } from './positionPopover.ts';

/**
 * Reaches from 8 to 312 across and from 8 to 512 down.
 */
const room = { left: 8, top: 8, width: 304, height: 504 };
const small = { width: 100, height: 50 };
const anchorAt = (left: number, top: number) => ({ left, top, width: 40, height: 40 });

interface Case {
  readonly where: string;
  readonly anchor: { readonly left: number; readonly top: number };
  readonly box?: { readonly width: number; readonly height: number };
  readonly placement?: PopoverPlacement;
  readonly place: object;
}

// In the fourth case, centering gives left 250, which is cut to 312 - 100 = 212. The arrow would
// then be at 88, but stops 16 before the corner, at 84. In the last case, neither side has 400
// pixels: below has 264 and above 184, so top 248 is pushed up to 512 - 400 = 112.
test.each<Case>([
  {
    where: 'below, centered',
    anchor: { left: 140, top: 100 },
    place: { left: 110, top: 148, side: 'below', arrowAt: 50 },
  },
  {
    where: 'above, with aligned right edges',
    anchor: { left: 140, top: 100 },
    placement: { side: 'above', align: 'right', gap: 5 },
    place: { left: 80, top: 45, side: 'above', arrowAt: 80 },
  },
  {
    where: 'on the side with enough room',
    anchor: { left: 140, top: 440 },
    place: { left: 110, top: 382, side: 'above', arrowAt: 50 },
  },
  {
    where: 'inside the page',
    anchor: { left: 280, top: 100 },
    place: { left: 212, top: 148, side: 'below', arrowAt: 84 },
  },
  {
    where: 'over its anchor if necessary',
    anchor: { left: 140, top: 200 },
    box: { width: 100, height: 400 },
    place: { left: 110, top: 112, side: 'below', arrowAt: 50 },
  },
])(
  'positionPopover puts a box $where',
  ({ anchor: { left, top }, box = small, placement, place }) => {
    expect(positionPopover(anchorAt(left, top), box, room, placement)).toEqual(place);
  },
);
