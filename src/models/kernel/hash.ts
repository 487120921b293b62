// Equal values have equal hashes. They are used to compare sets of records, and are never saved.

/** Hash of a missing value. */
export const UNSET_HASH = 2_011;

const MASK = 0x1fffffff;

// Jenkins's one-at-a-time hash, in 29 bits.
function hashCombine(hash: number, next: number): number {
  const sum = (hash + next) & MASK;
  const spread = (sum + ((sum & 0x7ffff) << 10)) & MASK;
  return spread ^ (spread >> 6);
}

function hashFinish(hash: number): number {
  const spread = (hash + ((hash & 0x3ffffff) << 3)) & MASK;
  const folded = spread ^ (spread >> 11);
  return (folded + ((folded & 0x3fff) << 15)) & MASK;
}

export function hashInOrder(hashes: readonly number[]): number {
  let hash = 0;
  for (const next of hashes) hash = hashCombine(hash, next);
  return hashFinish(hash);
}

export const hashInAnyOrder = (hashes: readonly number[]): number =>
  hashInOrder(hashes.toSorted((one, other) => one - other));

export function hashText(value: string): number {
  let hash = 7;
  for (let index = 0; index < value.length; index++)
    hash = (Math.imul(hash, 31) + value.charCodeAt(index)) | 0;
  return hash;
}

function integerHash(value: number): number {
  const product = BigInt.asUintN(64, BigInt(value)) * 11_601n;
  const folded = BigInt.asUintN(64, product) ^ (product >> 64n);
  return Number((folded ^ (folded >> 32n)) & 0x3fffffffn);
}

/**
 * Hashes a number. For fractions and very large numbers, the hash is calculated from their bits.
 */
export function realHash(value: number): number {
  if (Number.isInteger(value) && Math.abs(value) < 2 ** 63) return integerHash(value);
  const [low, high] = new Uint32Array(new Float64Array([value]).buffer);
  return (low! ^ high!) & 0x3fffffff;
}
