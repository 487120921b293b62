/** Tells whether any of an element is to be seen, now and whenever that changes. */
export function followSightOf(
  element: Element,
  tell: (isInSight: boolean) => unknown,
  options?: IntersectionObserverInit,
): () => void {
  // A busy page learns of several changes at once: only the last is still true.
  const observer = new IntersectionObserver(
    (changes) => tell(changes.at(-1)!.isIntersecting),
    options,
  );
  observer.observe(element);
  return () => observer.disconnect();
}
