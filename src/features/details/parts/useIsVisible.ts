import type { RefObject } from 'react';
import { useEffect, useState } from 'react';
import { observeVisibility } from '#design/measure/observeVisibility.ts';

/** True while any part of the element is visible. */
export function useIsVisible(element: RefObject<Element | null>): boolean {
  const [isVisible, setVisible] = useState(true);
  useEffect(() => observeVisibility(element.current!, setVisible), [element]);
  return isVisible;
}
