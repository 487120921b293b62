/**
 * Properties that say where the member was, in the app's own words. Ids and answers to "is it …" are harmless
 * too. The name of a button or page is not: it may be a friend's, or a title that the member has written.
 */
const HARMLESS = [
  'deserializationTimeMs',
  'destination',
  'deviceTheme',
  'firstOfDay',
  'fromBackground',
  'fromWhere',
  'modalTitle',
  'notificationName',
  'notificationType',
  'platform',
  'screenTab',
  'size',
  'source',
  'sourceRoute',
  'stats',
  'type',
];

export const isHarmless = (name: string): boolean =>
  HARMLESS.includes(name) || /^id$|I[dD]s?$|^is[A-Z]/.test(name);

/** E-mail addresses and tokens, which show by their form. */
const SECRET = /[\w.+-]+@[\w-]+\.[\w.-]+|\beyJ[\w-]+\.[\w.-]+/g;

/** A text without what gives a person away, wherever it came from: an error quotes what it failed on. */
export const withoutSecrets = (text: string): string => text.replace(SECRET, '***');

/** Properties as they may stand in logs, which members share. What nobody has found harmless is hidden. */
export function textForLog(properties: Readonly<Record<string, unknown>>): string {
  const parts = Object.entries(properties)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${name}: ${isHarmless(name) ? String(value) : '***'}`);
  return `{${parts.join(', ')}}`;
}
