/**
 * Makes the status bar of the phone or browser black until the returned function is called. Its
 * default color is set in index.html.
 */
export function darkenStatusBar(): () => void {
  const colour = document.createElement('meta');
  colour.name = 'theme-color';
  colour.content = '#000000';
  document.head.prepend(colour); // the first one takes precedence
  return () => colour.remove();
}
