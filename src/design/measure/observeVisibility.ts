/** Reports whether any part of an element is visible, now and after each change. */
export function observeVisibility(
  element: Element,
  onChange: (isVisible: boolean) => unknown,
  options?: IntersectionObserverInit,
): () => void {
  // On a busy page, several changes arrive at once. Only the last one is current.
  const observer = new IntersectionObserver(
    (changes) => onChange(changes.at(-1)!.isIntersecting),
    options,
  );
  observer.observe(element);
  return () => observer.disconnect();
}
