/** Returns the index of the tab that an arrow key, Home or End selects. */
export function indexByKey(key: string, selected: number, count: number): number | undefined {
  switch (key) {
    case 'ArrowRight':
      return (selected + 1) % count;
    case 'ArrowLeft':
      return (selected + count - 1) % count;
    case 'Home':
      return 0;
    case 'End':
      return count - 1;
    default:
      return undefined;
  }
}

const MARGIN = 24;

/** Scrolls a tab into view, and sets the start of the animation of the line below it. */
export function showTab(bar: HTMLElement, index: number, lastIndex: number): void {
  const tabs = bar.children as HTMLCollectionOf<HTMLElement>;
  const tab = tabs[index];
  if (!tab) return;
  const start = tab.offsetLeft - MARGIN;
  const end = tab.offsetLeft + tab.offsetWidth + MARGIN - bar.clientWidth;
  bar.scrollLeft = Math.min(Math.max(bar.scrollLeft, end), start);

  const [from, to] = [tabs[lastIndex] ?? tab, tab].map((one) =>
    one.firstElementChild!.getBoundingClientRect(),
  );
  bar.style.setProperty('--from', `${from!.left - to!.left}px`);
  bar.style.setProperty('--stretch', `${from!.width / (to!.width || 1)}`);
}
