/**
 * Converts "SHOW all sets" to "Show All Sets". Words can also end at other characters than spaces:
 * `capitalizeWords('full-body day', [' ', '-'])` returns "Full-Body Day".
 */
export function capitalizeWords(text = '', delimiters: readonly string[] = [' ']): string {
  if (delimiters.some(({ length }) => length > 1))
    throw new Error('Only single char delimeters allowed');
  const characters = Array.from(text);
  const isFirst = (index: number) => index === 0 || delimiters.includes(characters[index - 1]!);
  return characters
    .map((character, index) => (isFirst(index) ? character.toUpperCase() : character.toLowerCase()))
    .join('');
}
