import { useContext, useEffect, useState } from 'react';
import { stayUndisturbed } from '#host/livePage.ts';
import { PageContext } from '#navigation/pageContext.ts';

/** Makes other windows of the app ask before they take over, because the changes would be lost. */
export function useUnsaved(isUnsaved: boolean): void {
  useEffect(() => {
    if (!isUnsaved) return undefined;
    const end = new AbortController();
    stayUndisturbed(end.signal);
    return () => end.abort();
  }, [isUnsaved]);
}

/** Fires an event with the id of a page when the page has been saved. */
const saves = new EventTarget();
export const pageSaved = (place: string): void => void saves.dispatchEvent(new Event(place));

/** Returns whether a field was edited since its page was saved, and a function that sets it. */
export function useEdited(): [isEdited: boolean, edited: () => void] {
  const { place } = useContext(PageContext);
  const [isEdited, setEdited] = useState(false);
  useEffect(() => {
    const end = () => setEdited(false);
    saves.addEventListener(place, end);
    return () => saves.removeEventListener(place, end);
  }, [place]);
  return [isEdited, () => setEdited(true)];
}
