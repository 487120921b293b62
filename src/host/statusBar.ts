/**
 * Makes the status bar of the phone or browser black until the returned function is called. Its
 * default color is set in index.html.
 */
export function darkenStatusBar(): () => void {
  const color = document.createElement('meta');
  color.name = 'theme-color';
  color.content = '#000000';
  document.head.prepend(color); // the first one takes precedence
  return () => color.remove();
}
