import { hostChannel, unavailable } from './channel.ts';
import { withTimeout } from './timeouts.ts';

/** Timeout in milliseconds. Some phones and browsers never report that they have finished. */
const MAX_MS = 5_000;

function speakInBrowser(text: string): Promise<unknown> | undefined {
  const speech = globalThis.speechSynthesis as SpeechSynthesis | undefined;
  if (!speech) return undefined;
  const utterance = Object.assign(new SpeechSynthesisUtterance(text), { lang: 'en-US' });
  return new Promise((resolve) => {
    Object.assign(utterance, { onend: resolve, onerror: resolve });
    speech.speak(utterance);
  });
}

async function speakAloud(text: string): Promise<void> {
  const phone = hostChannel('com.wexal.mobile/speech');
  if ((await phone.call('speak', { text })) === unavailable) await speakInBrowser(text);
}

/**
 * Speaks a text, and waits until it is finished. Returns without an error if the device can't
 * speak.
 */
export const speak = (text: string): Promise<void> =>
  withTimeout(speakAloud(text), MAX_MS, 'Not spoken in time').catch(() => {});

const INAUDIBLE = 0.1;
const AUDIBLE = 0.5;

/** Raises the volume if the phone is almost silent, because the member stands at a distance. */
export async function makeAudible(): Promise<void> {
  const volume = hostChannel('com.wexal.mobile/volume');
  const current = await volume.call('getVolume');
  if (typeof current === 'number' && current < INAUDIBLE)
    await volume.call('setVolume', { volume: AUDIBLE });
}
