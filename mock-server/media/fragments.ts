import { box, findBox, numbers } from './boxes.ts';

/** A track of a fragment. Each run of samples starts with a keyframe. */
interface Part {
  readonly track: number;
  /** Start time, in the time unit of the track, like `sampleLength`. */
  readonly start: number;
  readonly sampleLength: number;
  readonly runs: readonly (readonly Buffer[])[];
}

const WHOLE = 0x02000000;
const NEEDS_EARLIER = 0x01010000;

const SAMPLE_FIELDS = [0x100, 0x200, 0x400, 0x800]; // duration, size, flags, time offset
const SIZE_FIELD = 0x200;

/** Returns the samples of a file that contains one fragment with one track. */
export function samplesOf(file: Buffer): readonly Buffer[] {
  const run = findBox(file, 'moof', 'traf', 'trun');
  const media = findBox(file, 'mdat');
  const flags = run.readUInt32BE(0) & 0xffffff;
  const fields = SAMPLE_FIELDS.filter((field) => flags & field);
  const head = 8 + (flags & 0x1 ? 4 : 0) + (flags & 0x4 ? 4 : 0);
  let offset = 0;
  return Array.from({ length: run.readUInt32BE(4) }, (_, sample) => {
    const position = head + 4 * (sample * fields.length + fields.indexOf(SIZE_FIELD));
    const start = offset;
    offset += run.readUInt32BE(position);
    return media.subarray(start, offset);
  });
}

const lengthOf = (run: readonly Buffer[]): number =>
  run.reduce((sum, { length }) => sum + length, 0);

/**
 * Returns the header of a fragment. `samplesAt` is the offset of the samples, which depends on the
 * header's size.
 */
function headOf(parts: readonly Part[], samplesAt: number): Buffer {
  let offset = samplesAt;
  const tracks = parts.map(({ track, start, sampleLength, runs }) => {
    const written = runs.map((run) => {
      const sizes = run.map(({ length }) => length);
      const made = box('trun', numbers(0x205, run.length, offset, WHOLE, ...sizes));
      offset += lengthOf(run);
      return made;
    });
    const usual = track === VIDEO ? NEEDS_EARLIER : WHOLE;
    return box(
      'traf',
      box('tfhd', numbers(0x020028, track, sampleLength, usual)),
      box('tfdt', numbers(0x01000000, Math.floor(start / 2 ** 32), start % 2 ** 32)),
      ...written,
    );
  });
  return box('moof', box('mfhd', numbers(0, 1)), ...tracks);
}

export const VIDEO = 1;
export const AUDIO = 2;

export function fragment(parts: readonly Part[]): Buffer {
  const { length } = headOf(parts, 0);
  const samples = parts.flatMap(({ runs }) => runs.flat());
  return Buffer.concat([headOf(parts, length + 8), box('mdat', ...samples)]);
}
