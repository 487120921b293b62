import { hostChannel, unavailable } from './channel.ts';

/** Some browsers never say that they have spoken. */
const LONGEST_MS = 5_000;

async function speakInBrowser(text: string): Promise<void> {
  const speech = globalThis.speechSynthesis as SpeechSynthesis | undefined;
  if (!speech) return;
  const utterance = Object.assign(new SpeechSynthesisUtterance(text), { lang: 'en-US' });
  await new Promise<void>((resolve) => {
    const timer = setTimeout(resolve, LONGEST_MS);
    const end = () => {
      clearTimeout(timer);
      resolve();
    };
    Object.assign(utterance, { onend: end, onerror: end });
    speech.speak(utterance);
  });
}

/** Says a sentence aloud, and waits until it is said. Where there is no voice, nothing waits for it. */
export async function speak(text: string): Promise<void> {
  const phone = hostChannel('com.wexal.mobile/speech');
  const said = await phone.call('speak', { text }).catch(() => undefined);
  if (said === unavailable) await speakInBrowser(text);
}

const INAUDIBLE = 0.1;
const AUDIBLE = 0.5;

/** Turns up a phone that is as good as silent: the member stands away from it. */
export async function makeAudible(): Promise<void> {
  const volume = hostChannel('com.wexal.mobile/volume');
  const present = await volume.call('getVolume');
  if (typeof present === 'number' && present < INAUDIBLE)
    await volume.call('setVolume', { volume: AUDIBLE });
}
