/** Samples per second. */
export const MUSIC_RATE = 32_000;
const BEAT = 0.625; // four beats are as long as a rep
/**
 * The loop lasts 32 × 0.625 = 20 seconds.
 */
const BEATS = 32;

/**
 * Twelve semitones double the frequency: note 0 is 220 Hz, and note 12 is 440 Hz.
 */
const pitch = (note: number): number => 220 * 2 ** (note / 12);

/** Four bars of chords, which are played twice. Notes are semitones above A. */
const chords = [
  [0, 3, 7, 10],
  [-4, 0, 3, 7],
  [3, 7, 10, 14],
  [-2, 2, 5, 10],
];
const melody = [12, 15, 19, 15, 12, 10, 7, 10, 15, 19, 22, 19, 14, 17, 14, 10];

type Sound = (seconds: number) => number;

const sine = (frequency: number, seconds: number): number =>
  Math.sin(2 * Math.PI * frequency * seconds);

const pluck =
  (note: number): Sound =>
  (t) =>
    (sine(pitch(note), t) + 0.3 * sine(2 * pitch(note), t)) * Math.exp(-5 * t);
/**
 * Swells from silence to its peak after two beats and back to silence after four, so chords change
 * without a click.
 */
const pad =
  (note: number): Sound =>
  (t) =>
    sine(pitch(note), t) * Math.sin((Math.PI * t) / (4 * BEAT)) * (t < 4 * BEAT ? 1 : 0);
/**
 * The phase slows down exponentially, so the pitch drops quickly from about 357 Hz, like a struck
 * drum.
 */
const drum: Sound = (t) => Math.sin(260 * (1 - Math.exp(-18 * t)) * 0.12 * 4) * Math.exp(-9 * t);
const tick: Sound = (t) => sine(7_000, t) * sine(4_130, t) * Math.exp(-70 * t);

/** Composes a quiet loop of drums, chords and a melody, as 16-bit samples. */
export function composeMusic(): Buffer {
  const samples = new Float64Array(MUSIC_RATE * BEAT * BEATS);
  const play = (sound: Sound, beat: number, loudness: number, beats: number): void => {
    const start = Math.round(beat * BEAT * MUSIC_RATE);
    // The modulo wraps notes that pass the end to the start, so the loop has no gap. The melody
    // note at beat 31.5 lasts three beats, and thus ends at beat 2.5.
    for (let index = 0; index < beats * BEAT * MUSIC_RATE; index++)
      samples[(start + index) % samples.length]! += loudness * sound(index / MUSIC_RATE);
  };
  for (let beat = 0; beat < BEATS; beat++) {
    play(drum, beat, beat % 2 === 0 ? 0.4 : 0.2, 1);
    play(tick, beat + 0.5, 0.08, 0.5);
    play(pluck(melody[beat % melody.length]!), beat + (beat % 4 === 3 ? 0.5 : 0), 0.14, 3);
    const chord = chords[Math.floor(beat / 4) % chords.length]!;
    if (beat % 4 === 0) for (const note of chord) play(pad(note - 12), beat, 0.09, 4);
    if (beat % 4 === 0) play(pluck(chord[0]! - 24), beat, 0.3, 3);
  }
  const written = Buffer.alloc(samples.length * 2);
  samples.forEach((value, index) => {
    // `tanh` keeps the sum of all sounds between -1 and 1. Otherwise loud moments could exceed 16
    // bits, and `writeInt16LE` would throw.
    written.writeInt16LE(Math.round(32_767 * Math.tanh(value)), index * 2);
  });
  return written;
}
