import type { Json } from '../kernel/json.ts';
import { parseJson } from '../kernel/json.ts';
import type { TermsOfService, TermsOfServiceRecord } from './terms.ts';
import { TermsOfServiceContent } from './terms.ts';

/** The types of the terms that every member has to accept, anew whenever they change. */
export const requiredTerms = ['terms-of-service', 'privacy-policy'] as const;

export const unsignedTerms = (signed: ReadonlyMap<string, TermsOfServiceRecord> = new Map()) =>
  requiredTerms.filter((type) => !signed.has(type));

/**
 * The parts of terms that are written as JSON; nothing for others, which are shown as they stand.
 * Throws a `DeserializationFailure` for JSON that says something else.
 */
export function termsContent({ content }: TermsOfService): TermsOfServiceContent | undefined {
  let json: Json;
  try {
    json = parseJson(content);
  } catch {
    return undefined;
  }
  return TermsOfServiceContent.read(json);
}
