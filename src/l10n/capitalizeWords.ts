/**
 * "SHOW all sets" becomes "Show All Sets". Other signs than spaces can end a word, too:
 * `capitalizeWords('full-body day', [' ', '-'])` gives "Full-Body Day".
 */
export function capitalizeWords(text = '', delimiters: readonly string[] = [' ']): string {
  if (delimiters.some(({ length }) => length > 1))
    throw new Error('Only single char delimeters allowed');
  const signs = Array.from(text);
  const isFirst = (at: number) => at === 0 || delimiters.includes(signs[at - 1]!);
  return signs.map((sign, at) => (isFirst(at) ? sign.toUpperCase() : sign.toLowerCase())).join('');
}
