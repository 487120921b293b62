/** The types of the terms that every member has to accept, anew whenever they change. */
export const requiredTerms = ['terms-of-service', 'privacy-policy'] as const;
