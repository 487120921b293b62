/**
 * Divides a width among segments. All get the same width, but none gets less than its text needs.
 * If there isn't enough room, the widest ones get less.
 */
export function segmentWidths(natural: readonly number[], total: number): readonly number[] {
  const fits = natural.reduce((sum, width) => sum + width, 0) <= total;
  const widths = [...natural];
  const narrowestFirst = natural
    .map((_, index) => index)
    .toSorted((a, b) => natural[a]! - natural[b]!);
  let rest = total;
  for (const [done, index] of (fits ? narrowestFirst.toReversed() : narrowestFirst).entries()) {
    const share = rest / (natural.length - done);
    widths[index] = fits ? Math.max(natural[index]!, share) : Math.min(natural[index]!, share);
    rest -= widths[index]!;
  }
  return widths;
}
