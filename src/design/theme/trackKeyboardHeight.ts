/**
 * Updates `--keyboard`, the height of the page that the on-screen keyboard covers. Most browsers
 * make the page smaller themselves, but an iPhone only moves it and covers its lower end.
 */
export function trackKeyboardHeight(): () => void {
  const controller = new AbortController();
  const { visualViewport: seen } = window;
  const follow = ({ type }: Event) => {
    if (!seen || seen.scale > 1.01) return; // zoomed in
    const covered = Math.max(Math.round(innerHeight - seen.height - seen.offsetTop), 0);
    document.documentElement.style.setProperty('--keyboard', `${covered}px`);
    const hasRisen = type === 'resize' && covered > 0;
    if (hasRisen) document.activeElement?.scrollIntoView({ block: 'nearest' });
  };
  for (const type of ['resize', 'scroll'])
    seen?.addEventListener(type, follow, { signal: controller.signal });
  return () => controller.abort();
}
