const EMAIL =
  /[a-z0-9!#$%&'*+/=?^_`{|}~-]+(?:\.[a-z0-9!#$%&'*+/=?^_`{|}~-]+)*@(?:[a-z0-9](?:[a-z0-9-]*[a-z0-9])?\.)+[a-z0-9](?:[a-z0-9-]*[a-z0-9])+/;

/** Whether there is an address in the text. It is only a first look: the server decides. */
export const isEmailAddress = (text: string): boolean => EMAIL.test(text.trim());

/** Whether the text is an address and nothing else, as a member's own must be. */
export const isWholeEmailAddress = (text: string): boolean => EMAIL.exec(text)?.[0] === text;
