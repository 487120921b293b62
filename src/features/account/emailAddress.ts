const EMAIL =
  /[a-z0-9!#$%&'*+/=?^_`{|}~-]+(?:\.[a-z0-9!#$%&'*+/=?^_`{|}~-]+)*@(?:[a-z0-9](?:[a-z0-9-]*[a-z0-9])?\.)+[a-z0-9](?:[a-z0-9-]*[a-z0-9])+/;

/**
 * True if the text contains an email address. This is only a quick check: the server makes the
 * decision.
 */
export const isEmailAddress = (text: string): boolean => EMAIL.test(text.trim());

/** True if the whole text is an email address, as required for a member's own. */
export const isWholeEmailAddress = (text: string): boolean => EMAIL.exec(text)?.[0] === text;
