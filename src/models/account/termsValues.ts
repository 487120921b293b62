/** The id of the terms for the AI coach. */
export const COACH_TERMS = '9a9276bb-6e8b-4184-adaf-f58cbb0db397';

/** Types of the terms that every member must accept, and accept again after each change. */
export const requiredTerms = ['terms-of-service', 'privacy-policy'] as const;
