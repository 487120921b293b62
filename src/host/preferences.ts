/**
 * Returns a short text that is saved on this device. It can be read synchronously, but browsers
 * write and delete it up to a minute late, so a crash can undo changes. Data of a member and data
 * that must not be lost belong in the state. Never save secrets here.
 */
export const readPreference = (key: string): string | undefined =>
  localStorage.getItem(key) ?? undefined;

/** Saves a text on this device. Returns false if there is no space left. */
export function writePreference(key: string, value: string): boolean {
  try {
    localStorage.setItem(key, value);
    return true;
  } catch {
    return false;
  }
}

export const removePreference = (key: string): void => localStorage.removeItem(key);
