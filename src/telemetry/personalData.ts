/** Properties by which a person could be known or an account opened, and what members typed. */
const PERSONAL =
  /mail|user_?name|(?:first|last|full)_?name|phone|address|location|birth|^(?:user)?age$|gender|weight|height|query|feedback|comment|link|url|password|token|secret/i;

/** E-mail addresses and tokens, which show by their form. */
const SECRET = /[\w.+-]+@[\w-]+\.[\w.-]+|\beyJ[\w-]+\.[\w.-]+/g;

/** A text without what gives a person away, wherever it came from: an error quotes what it failed on. */
export const withoutSecrets = (text: string): string => text.replace(SECRET, '***');

/** Properties as they may stand in logs, which members share. */
export function textForLog(properties: Readonly<Record<string, unknown>>): string {
  const parts = Object.entries(properties)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${name}: ${PERSONAL.test(name) ? '***' : String(value)}`);
  return `{${parts.join(', ')}}`;
}
