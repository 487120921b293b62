let known: { readonly offset: number; readonly name: string } | undefined;

/** The zone's name, as in "Europe/Berlin". To ask the browser takes a third of a millisecond. */
export function timeZone(): string {
  const offset = new Date().getTimezoneOffset();
  if (known?.offset !== offset)
    known = { offset, name: Intl.DateTimeFormat().resolvedOptions().timeZone };
  return known.name;
}
