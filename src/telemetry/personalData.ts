/**
 * Properties with values that the app defines. Ids and properties that begin with "is" are
 * harmless, too. Names of buttons and pages aren't: they may contain a friend's name or text that
 * the member has typed.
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

/** Matches email addresses and tokens. */
const SECRET = /[\w.+-]+@[\w-]+\.[\w.-]+|\beyJ[\w-]+\.[\w.-]+/g;

/**
 * Masks email addresses and tokens. Error messages may contain them, because they quote invalid
 * data.
 */
export const withoutSecrets = (text: string): string => text.replace(SECRET, '***');

/**
 * Formats properties for logs, which members can share. Masks all properties except those that are
 * known to be harmless.
 */
export function textForLog(properties: Readonly<Record<string, unknown>>): string {
  const parts = Object.entries(properties)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${name}: ${isHarmless(name) ? String(value) : '***'}`);
  return `{${parts.join(', ')}}`;
}
