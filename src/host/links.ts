import { hostChannel } from './channel.ts';

const schemes = ['http:', 'https:', 'mailto:', 'tel:', 'sms:'];

/**
 * True for links to web pages, emails, phone calls and text messages. Other links could run code in
 * the app's page.
 */
export const canOpenLink = (link: string): boolean =>
  URL.canParse(link) && schemes.includes(new URL(link).protocol);

/**
 * Opens a link in another app or in a new tab. The new page can't access the app, and doesn't
 * receive its URL.
 */
export function openLink(link: string): void {
  if (new URL(link).protocol.startsWith('http')) window.open(link, '_blank', 'noopener,noreferrer');
  else location.assign(link);
}

/**
 * Calls the listener for each link into the app that the native shell receives while the app runs.
 */
export const subscribeToLinks = (listener: (link: string) => void): (() => void) =>
  hostChannel('com.wexal.mobile/links').listen((link) => listener(String(link)));
