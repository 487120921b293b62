/** How near to an edge is at it, in pixels. */
const EDGE = 50;

/** Whether a finger went from the right edge to the left one and back, by the places it was at. */
export function isEdgeSwipe(places: readonly number[], width: number): boolean {
  const isRight = (x: number) => x > width - EDGE;
  const turn = places.findIndex((x) => x < EDGE);
  return turn > 0 && isRight(places[0]!) && places.slice(turn).some(isRight);
}
