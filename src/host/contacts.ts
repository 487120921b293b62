import type { Unavailable } from './channel.ts';
import { hostChannel, unavailable } from './channel.ts';
import { permissionStatus } from './permissions.ts';

const channel = hostChannel('com.wexal.mobile/contacts');

interface Contact {
  readonly email?: readonly string[];
}

/** Some browsers have it, on phones. */
interface ContactPicker {
  select(
    properties: readonly 'email'[],
    options: { multiple: boolean },
  ): Promise<readonly Contact[]>;
}

/** Whether the member can share any contacts here. */
export const hasContacts = (): boolean => window.wexalHost !== undefined || 'contacts' in navigator;

/** Whether they can be read without a question. A browser lets the member choose some, each time. */
export const mayReadContacts = async (): Promise<boolean> =>
  window.wexalHost !== undefined && (await permissionStatus('contacts')) === 'granted';

/** Lets the member choose contacts, and gives their e-mail addresses, each once. */
export async function readContactEmails(): Promise<readonly string[] | Unavailable> {
  const emails = await channel.call<readonly string[]>('emails');
  if (emails !== unavailable) return [...new Set(emails)];
  const { contacts } = navigator as { readonly contacts?: ContactPicker };
  if (!contacts) return unavailable;
  const chosen = await contacts.select(['email'], { multiple: true });
  return [...new Set(chosen.flatMap(({ email = [] }) => email))];
}
