/** Distance in pixels within which a touch counts as being at the edge. */
const EDGE = 50;

/**
 * True if a touch moved from the right edge to the left edge and back. `positions` are its
 * x-coordinates.
 */
export function isEdgeSwipe(positions: readonly number[], width: number): boolean {
  const isRight = (x: number) => x > width - EDGE;
  const turningPoint = positions.findIndex((x) => x < EDGE);
  return turningPoint > 0 && isRight(positions[0]!) && positions.slice(turningPoint).some(isRight);
}
