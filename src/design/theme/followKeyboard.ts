/**
 * Keeps `--keyboard`, above which the page ends. Most browsers make the page smaller by themselves; an
 * iPhone only moves it, and covers its foot.
 */
export function followKeyboard(): () => void {
  const gone = new AbortController();
  const { visualViewport: seen } = window;
  const follow = ({ type }: Event) => {
    if (!seen || seen.scale > 1.01) return; // enlarged by two fingers
    const covered = Math.max(Math.round(innerHeight - seen.height - seen.offsetTop), 0);
    document.documentElement.style.setProperty('--keyboard', `${covered}px`);
    const hasRisen = type === 'resize' && covered > 0;
    if (hasRisen) document.activeElement?.scrollIntoView({ block: 'nearest' });
  };
  for (const type of ['resize', 'scroll'])
    seen?.addEventListener(type, follow, { signal: gone.signal });
  return () => gone.abort();
}
