/**
 * A colour of the theme as plain CSS, for a picture that knows no variables:
 * `readColour('--accentGreen')`. It is that of the present theme, unless another is given.
 */
export function readColour(name: `--${string}`, theme?: 'light' | 'dark'): string {
  const sample = document.createElement('span');
  Object.assign(sample.style, { color: `var(${name})`, colorScheme: theme ?? '' });
  document.body.append(sample);
  const { color } = getComputedStyle(sample);
  sample.remove();
  return color;
}
