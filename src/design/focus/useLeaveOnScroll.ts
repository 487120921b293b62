import type { RefObject } from 'react';
import { useEffect } from 'react';

/**
 * Removes the focus from a field when a finger scrolls the page, which closes the on-screen
 * keyboard.
 */
export function useLeaveOnScroll(field: RefObject<HTMLElement | null>): void {
  useEffect(() => {
    let isTouched = false;
    const touch = ({ type, target }: Event) => {
      isTouched = type === 'touchstart' && target !== field.current;
    };
    const leave = () => {
      if (isTouched && document.activeElement === field.current) field.current?.blur();
    };
    const listening = new AbortController();
    const how = { capture: true, passive: true, signal: listening.signal };
    for (const type of ['touchstart', 'touchend', 'touchcancel'])
      document.addEventListener(type, touch, how);
    document.addEventListener('scroll', leave, how);
    return () => listening.abort();
  }, [field]);
}
