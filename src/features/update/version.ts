/** The parts of a version such as "4.10.0-beta.2+7". */
interface Version {
  readonly numbers: readonly number[];
  readonly preRelease: readonly string[];
  readonly build: readonly string[];
}

const VERSION_PATTERN =
  /^(\d+)\.(\d+)\.(\d+)(?:-([\w-]+(?:\.[\w-]+)*))?(?:\+([\w-]+(?:\.[\w-]+)*))?$/;

/** Parses a semantic version. Returns undefined if the text is invalid. */
export function parseVersion(text: string): Version | undefined {
  const [, major, minor, patch, preRelease, build] = VERSION_PATTERN.exec(text) ?? [];
  if (major === undefined) return undefined;
  return {
    numbers: [major, minor, patch].map(Number),
    preRelease: preRelease?.split('.') ?? [],
    build: build?.split('.') ?? [],
  };
}

/**
 * Compares two identifiers. A missing one comes first, then numbers, then texts in alphabetical
 * order.
 */
function comparePart(one: string | undefined, other: string | undefined): number {
  if (one === other) return 0;
  if (one === undefined || other === undefined) return one === undefined ? -1 : 1;
  const [isNumber, isOtherNumber] = [one, other].map((part) => /^\d+$/.test(part));
  if (isNumber !== isOtherNumber) return isNumber ? -1 : 1;
  if (isNumber) return Number(one) - Number(other);
  return one < other ? -1 : 1;
}

function compareParts(parts: readonly string[], others: readonly string[]): number {
  const length = Math.max(parts.length, others.length);
  const differences = Array.from({ length }, (_, index) =>
    comparePart(parts[index], others[index]),
  );
  return differences.find((difference) => difference !== 0) ?? 0;
}

/** Returns a negative number if the first version is lower. */
export function compareVersions(one: Version, other: Version): number {
  for (const [index, number] of one.numbers.entries())
    if (number !== other.numbers[index]) return number - other.numbers[index]!;
  const isRelease = one.preRelease.length === 0;
  if (isRelease !== (other.preRelease.length === 0)) return isRelease ? 1 : -1;
  return compareParts(one.preRelease, other.preRelease) || compareParts(one.build, other.build);
}
