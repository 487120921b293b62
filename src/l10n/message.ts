interface PluralForms {
  readonly zero?: string;
  readonly one: string;
  readonly other: string;
}

/** The form of a text for a count. */
export function plural(count: number, forms: PluralForms): string {
  if (count === 0 && forms.zero !== undefined) return forms.zero;
  return count === 1 ? forms.one : forms.other;
}

/** A text for each choice: `select<Level>({ … }, '')` has a text for all others, too. */
export function select<C extends string>(texts: Readonly<Record<C, string>>): (choice: C) => string;
export function select<C extends string>(
  texts: Readonly<Partial<Record<C, string>>>,
  other: string,
): (choice: C) => string;
export function select(texts: Readonly<Record<string, string | undefined>>, other = '') {
  return (choice: string): string => texts[choice] ?? other;
}
