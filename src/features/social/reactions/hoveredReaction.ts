import type { ReactionType } from '#models/social/feed.ts';
import { reactionTypes } from './reactionMetrics.ts';

// The icons of the panel are aligned at the bottom. The one under the finger is larger.
const panelSize = { width: 243, height: 77 };
const PANEL_GAP = 15;
const sizes = { resting: 39, small: 33, large: 77 };

/** Returns the size of an icon in the panel, in pixels. It depends on the icon under the finger. */
export function iconSize(type: ReactionType, hovered: ReactionType | undefined): number {
  if (hovered === undefined) return sizes.resting;
  return type === hovered ? sizes.large : sizes.small;
}

/**
 * Position of the finger in pixels: `x` from the left edge of the panel, `above` upwards from the
 * top of the row.
 */
interface Finger {
  readonly x: number;
  readonly above: number;
}

export const isBesidePanel = ({ above }: Finger, rowHeight: number): boolean =>
  above < -rowHeight || above > panelSize.height + PANEL_GAP;

/** Returns the reaction under the finger. Outside of the icons, returns the previous one. */
export function hoveredReaction(
  { x, above }: Finger,
  hovered: ReactionType | undefined,
): ReactionType | undefined {
  const reach = PANEL_GAP + (hovered === undefined ? sizes.resting : sizes.large);
  if (x < 0 || x > panelSize.width || above > reach) return hovered;
  const widths = reactionTypes.map((type) => iconSize(type, hovered));
  const gap = (panelSize.width - widths.reduce((sum, width) => sum + width)) / 4;
  let edge = -gap;
  return reactionTypes.find((_type, index) => {
    edge += gap + widths[index]!;
    return edge >= x - 0.01;
  });
}
