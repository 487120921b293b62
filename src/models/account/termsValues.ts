/** Types of the terms that every member must accept, and accept again after each change. */
export const requiredTerms = ['terms-of-service', 'privacy-policy'] as const;
