/**
 * Small texts of the device, which can be read at once. They outlive the page, but not always a crash: a
 * browser brings them to the disk up to a minute late, and takes them away as late. What belongs to a
 * member, or must not be lost, is a field of the state. Never a secret.
 */
export const readPreference = (key: string): string | undefined =>
  localStorage.getItem(key) ?? undefined;

/** False if there is no room left. */
export function writePreference(key: string, value: string): boolean {
  try {
    localStorage.setItem(key, value);
    return true;
  } catch {
    return false;
  }
}

export const removePreference = (key: string): void => localStorage.removeItem(key);

export const preferenceNames = (prefix: string): readonly string[] =>
  Object.keys(localStorage).filter((name) => name.startsWith(prefix));
