import { hostChannel } from './channel.ts';

const schemes = ['http:', 'https:', 'mailto:', 'tel:', 'sms:'];

/** Whether a link leads to a page, a letter, a call or a message. Others could run in the app's own page. */
export const canOpenLink = (link: string): boolean =>
  URL.canParse(link) && schemes.includes(new URL(link).protocol);

/** Hands a link to whatever opens it. A page comes beside the app, and learns nothing of where it was opened. */
export function openLink(link: string): void {
  if (new URL(link).protocol.startsWith('http')) window.open(link, '_blank', 'noopener,noreferrer');
  else location.assign(link);
}

/** Hears of each link into the app that the phone's shell was opened with while the app runs. */
export const followLinks = (listener: (link: string) => void): (() => void) =>
  hostChannel('com.wexal.mobile/links').listen((link) => listener(String(link)));
