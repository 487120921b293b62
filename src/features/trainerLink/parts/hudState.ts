import type { P2PHudStateMessage } from '#models/devices/trainerLink.ts';

const nothing: P2PHudStateMessage = {
  repsCompleted: 0,
  timelineRepGoal: 0,
  isTwoSided: false,
  isFirstSide: false,
  secondsLeft: 0,
  progressLeft: 0,
  circularCountdown: false,
  countReps: false,
};

// In the order of the field numbers, which start at 1.
const fields = Object.keys(nothing) as readonly (keyof P2PHudStateMessage)[];

const [VARINT, BITS_64, BYTES, BITS_32] = [0, 1, 2, 5];

/**
 * Reads the state of the trainer's display from a Protocol Buffers message. Missing fields have
 * default values, and unknown ones are skipped. Throws a `RangeError` if the message is invalid.
 */
export function readHudState(bytes: Uint8Array): P2PHudStateMessage {
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
  let at = 0;
  function varint(): number {
    let value = 0n;
    for (let shift = 0n; shift < 70n; shift += 7n) {
      const byte = view.getUint8(at);
      at += 1;
      value |= BigInt(byte & 0x7f) << shift;
      if (byte < 0x80) return Number(BigInt.asIntN(64, value));
    }
    throw new RangeError('A number without end');
  }
  function value(kind: number): number {
    if (kind === VARINT) return varint();
    const start = at;
    if (kind === BITS_32) at += 4;
    else if (kind === BITS_64) at += 8;
    else if (kind === BYTES) {
      const length = varint(); // also moves `at`
      at += length;
    } else throw new RangeError(`No kind of value: ${kind}`);
    if (at > bytes.length) throw new RangeError('The message is cut off');
    return kind === BITS_32 ? view.getFloat32(start, true) : 0;
  }
  const state: Record<string, number | boolean> = { ...nothing };
  while (at < bytes.length) {
    const key = varint();
    const field = fields[(key >> 3) - 1];
    const found = value(key & 7);
    if (field) state[field] = typeof nothing[field] === 'boolean' ? found !== 0 : found;
  }
  return state as unknown as P2PHudStateMessage;
}
