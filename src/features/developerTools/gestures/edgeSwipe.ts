/** Distance in pixels within which a touch counts as being at the edge. */
const EDGE = 50;

/**
 * True if a touch moved from the right edge to the left edge and back. `places` are its
 * x-coordinates.
 */
export function isEdgeSwipe(places: readonly number[], width: number): boolean {
  const isRight = (x: number) => x > width - EDGE;
  const turn = places.findIndex((x) => x < EDGE);
  return turn > 0 && isRight(places[0]!) && places.slice(turn).some(isRight);
}
