import { hostChannel, unavailable } from './channel.ts';

const channel = hostChannel('com.wexal.mobile/system_sounds');

export type SystemSound = 'countdown-2' | 'countdown-1' | 'countdown-0' | 'start_movement';

/** The tones that browsers play instead of the sounds. */
const tones: Readonly<Record<SystemSound, { readonly hertz: number; readonly seconds: number }>> = {
  'countdown-2': { hertz: 440, seconds: 0.12 },
  'countdown-1': { hertz: 440, seconds: 0.12 },
  'countdown-0': { hertz: 660, seconds: 0.12 },
  start_movement: { hertz: 880, seconds: 0.35 },
};

let context: AudioContext | undefined;

/**
 * Enables sounds. Call it in the handler of a tap that leads to sounds, because browsers block
 * sounds that don't start with a tap.
 */
export function allowSounds(): void {
  if ('AudioContext' in window) void (context ??= new AudioContext()).resume();
}

function playTone({ hertz, seconds }: (typeof tones)[SystemSound]): void {
  context ??= new AudioContext();
  const [tone, volume] = [context.createOscillator(), context.createGain()];
  const end = context.currentTime + seconds;
  tone.frequency.value = hertz;
  volume.gain.setValueAtTime(0.3, context.currentTime);
  volume.gain.exponentialRampToValueAtTime(0.001, end); // fade out, to avoid a click
  tone.connect(volume).connect(context.destination);
  tone.start();
  tone.stop(end);
}

export async function playSystemSound(sound: SystemSound): Promise<void> {
  const type = sound === 'start_movement' ? 'mp3' : 'wav';
  const played = await channel.call('playSound', { asset: `assets/${sound}.${type}` });
  if (played === unavailable && 'AudioContext' in window) playTone(tones[sound]);
}
