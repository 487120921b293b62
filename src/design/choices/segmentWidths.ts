/**
 * Shares a width among segments that would like to be so wide: all get the same, but none less than its
 * text needs. Where that is too much for all, the widest ones give way.
 */
export function segmentWidths(natural: readonly number[], total: number): readonly number[] {
  const fits = natural.reduce((sum, width) => sum + width, 0) <= total;
  const widths = [...natural];
  const narrowestFirst = natural.map((_, at) => at).toSorted((a, b) => natural[a]! - natural[b]!);
  let rest = total;
  for (const [done, at] of (fits ? narrowestFirst.toReversed() : narrowestFirst).entries()) {
    const share = rest / (natural.length - done);
    widths[at] = fits ? Math.max(natural[at]!, share) : Math.min(natural[at]!, share);
    rest -= widths[at]!;
  }
  return widths;
}
