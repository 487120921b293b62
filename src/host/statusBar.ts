/**
 * Colours the phone's status bar, or the browser's own bar, black until the returned function is
 * called. Else it has the ground of all pages, as index.html says.
 */
export function darkenStatusBar(): () => void {
  const colour = document.createElement('meta');
  colour.name = 'theme-color';
  colour.content = '#000000';
  document.head.prepend(colour); // the first one counts
  return () => colour.remove();
}
