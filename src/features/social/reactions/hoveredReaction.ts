import type { ReactionType } from '#models/social/feed.ts';
import { reactionTypes } from './reactionMetrics.ts';

// The panel's icons stand on its foot, and that under the finger is larger.
const panelSize = { width: 243, height: 77 };
const PANEL_GAP = 15;
const sizes = { resting: 39, small: 33, large: 77 };

/** Of a reaction's icon in the panel, while the finger is on one of them, or on none. */
export function iconSize(type: ReactionType, hovered: ReactionType | undefined): number {
  if (hovered === undefined) return sizes.resting;
  return type === hovered ? sizes.large : sizes.small;
}

/** A finger, from the left edge of the panel, and above the row that it belongs to. */
interface Finger {
  readonly x: number;
  readonly above: number;
}

export const isBesidePanel = ({ above }: Finger, rowHeight: number): boolean =>
  above < -rowHeight || above > panelSize.height + PANEL_GAP;

/** What the finger is on now; beside the icons it stays with the last one. */
export function hoveredReaction(
  { x, above }: Finger,
  hovered: ReactionType | undefined,
): ReactionType | undefined {
  const reach = PANEL_GAP + (hovered === undefined ? sizes.resting : sizes.large);
  if (x < 0 || x > panelSize.width || above > reach) return hovered;
  const widths = reactionTypes.map((type) => iconSize(type, hovered));
  const gap = (panelSize.width - widths.reduce((sum, width) => sum + width)) / 4;
  let edge = -gap;
  return reactionTypes.find((_type, at) => {
    edge += gap + widths[at]!;
    return edge >= x - 0.01;
  });
}
