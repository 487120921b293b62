/** Small texts that outlive the page and can be read at once. Never a secret. */
export const readPreference = (key: string): string | undefined =>
  localStorage.getItem(key) ?? undefined;

export const writePreference = (key: string, value: string): void =>
  localStorage.setItem(key, value);

export const removePreference = (key: string): void => localStorage.removeItem(key);
