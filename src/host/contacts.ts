import type { Unavailable } from './channel.ts';
import { hostChannel, unavailable } from './channel.ts';
import { permissionStatus } from './permissions.ts';

const channel = hostChannel('com.wexal.mobile/contacts');

interface Contact {
  readonly email?: readonly string[];
}

/** The browser's contact picker, which only some mobile browsers have. */
interface ContactPicker {
  select(
    properties: readonly 'email'[],
    options: { multiple: boolean },
  ): Promise<readonly Contact[]>;
}

/** True if the member can share contacts with the app on this device. */
export const hasContacts = (): boolean => window.wexalHost !== undefined || 'contacts' in navigator;

/** True if the app can read all contacts. In a browser, the member selects some each time. */
export const mayReadContacts = async (): Promise<boolean> =>
  window.wexalHost !== undefined && (await permissionStatus('contacts')) === 'granted';

/**
 * Returns the email addresses of the member's contacts, without duplicates. In a browser, the
 * member selects the contacts first.
 */
export async function readContactEmails(): Promise<readonly string[] | Unavailable> {
  const emails = await channel.call<readonly string[]>('emails');
  if (emails !== unavailable) return [...new Set(emails)];
  const { contacts } = navigator as { readonly contacts?: ContactPicker };
  if (!contacts) return unavailable;
  const chosen = await contacts.select(['email'], { multiple: true });
  return [...new Set(chosen.flatMap(({ email = [] }) => email))];
}
