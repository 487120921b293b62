/** What gets the focus comes to rest so far above the foot, where the page fades out. */
const CLEARANCE = 48;

/** Lets a page scroll what gets the focus out from behind its foot, however high that is. */
export function followFoot(page: HTMLElement, foot: HTMLElement): () => void {
  const observer = new ResizeObserver(() => {
    page.style.scrollPaddingBottom = `${foot.offsetHeight + CLEARANCE}px`;
  });
  observer.observe(foot);
  return () => observer.disconnect();
}
