/** In pixels a millisecond: a screen goes by in less than half a second. */
const QUICK = 2;

let last = { scroller: null as EventTarget | null, way: 0, time: 0 };
let isFlung = false;
let nextLook = 0;
const waiting: (() => void)[] = [];

function endFling(): void {
  isFlung = false;
  for (const goOn of waiting.splice(0)) goOn();
}

function followScroll({ target: scroller, timeStamp: time }: Event): void {
  const { scrollTop, scrollLeft } =
    scroller instanceof Element ? scroller : document.documentElement;
  const way = scrollTop + scrollLeft;
  const speed = scroller === last.scroller ? Math.abs(way - last.way) / (time - last.time) : 0;
  last = { scroller, way, time };
  cancelAnimationFrame(nextLook);
  if (speed < QUICK) return endFling();
  isFlung = true;
  // Whatever still moves in the next frame is heard of before, however long a slow phone takes for one.
  nextLook = requestAnimationFrame(() => {
    nextLook = requestAnimationFrame(endFling);
  });
}
addEventListener('scroll', followScroll, { capture: true, passive: true });

/** What rushes by while a list is flung is not worth the work. */
export async function untilFlingEnds(): Promise<void> {
  if (isFlung) await new Promise<void>((goOn) => waiting.push(goOn));
}
