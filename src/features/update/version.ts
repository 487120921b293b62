/** A version such as "4.10.0-beta.2": its numbers, and the parts of what comes before the release. */
export interface Version {
  readonly numbers: readonly number[];
  readonly preRelease: readonly string[];
}

const FORM = /^(\d+)\.(\d+)\.(\d+)(?:-([\w-]+(?:\.[\w-]+)*))?(?:\+[\w.-]+)?$/;

/** Reads a semantic version; nothing if the text is none. */
export function parseVersion(text: string): Version | undefined {
  const [, major, minor, patch, preRelease] = FORM.exec(text) ?? [];
  if (major === undefined) return undefined;
  return {
    numbers: [major, minor, patch].map(Number),
    preRelease: preRelease?.split('.') ?? [],
  };
}

/** Numbers by their value and before words, which go by the alphabet; what ends first comes first. */
function comparePart(one: string | undefined, other: string | undefined): number {
  if (one === other) return 0;
  if (one === undefined || other === undefined) return one === undefined ? -1 : 1;
  const [isNumber, isOtherNumber] = [one, other].map((part) => /^\d+$/.test(part));
  if (isNumber !== isOtherNumber) return isNumber ? -1 : 1;
  if (isNumber) return Number(one) - Number(other);
  return one < other ? -1 : 1;
}

/** Negative if the first version is the lower one. */
export function compareVersions(one: Version, other: Version): number {
  for (const [at, number] of one.numbers.entries())
    if (number !== other.numbers[at]) return number - other.numbers[at]!;
  const [parts, otherParts] = [one.preRelease, other.preRelease];
  if (parts.length === 0 || otherParts.length === 0) return otherParts.length - parts.length;
  const length = Math.max(parts.length, otherParts.length);
  const differences = Array.from({ length }, (_, at) => comparePart(parts[at], otherParts[at]));
  return differences.find((difference) => difference !== 0) ?? 0;
}
