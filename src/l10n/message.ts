interface PluralForms {
  readonly zero?: string;
  readonly one: string;
  readonly other: string;
}

/** Returns the form of a text that matches the count. */
export function plural(count: number, forms: PluralForms): string {
  if (count === 0 && forms.zero !== undefined) return forms.zero;
  return count === 1 ? forms.one : forms.other;
}

/**
 * Returns a function that returns the text for each choice. With `other`, the other choices share
 * one text: `select<Level>({ … }, '')`.
 */
export function select<C extends string>(texts: Readonly<Record<C, string>>): (choice: C) => string;
export function select<C extends string>(
  texts: Readonly<Partial<Record<C, string>>>,
  other: string,
): (choice: C) => string;
export function select(texts: Readonly<Record<string, string | undefined>>, other = '') {
  return (choice: string): string => texts[choice] ?? other;
}
