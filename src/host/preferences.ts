/** Small texts that outlive the page and can be read at once. Never a secret. */
export const readPreference = (key: string): string | undefined =>
  localStorage.getItem(key) ?? undefined;

export const writePreference = (key: string, value: string): void =>
  localStorage.setItem(key, value);

export const removePreference = (key: string): void => localStorage.removeItem(key);

export const preferenceNames = (prefix: string): readonly string[] =>
  Object.keys(localStorage).filter((name) => name.startsWith(prefix));

/** Tells when another tab has changed it. */
export const followPreference = (key: string, listener: () => void): void =>
  addEventListener('storage', (event) => {
    if (event.key === key) listener();
  });
