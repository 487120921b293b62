import type { ClipboardEvent } from 'react';

// Without the `u` flag: it takes emoji away by their halves, and "€", "™", Chinese and Korean with them.
const emojiFilterPattern =
  /[\u1FF0-\u1FFF\u200B-\u200F\u202A-\u202E\u203C\u2047-\u2049\u2070-\uFFFF]/g;

/** For fields whose text may hold letters, digits and common signs only. */
export const withoutEmoji = (text: string): string => text.replace(emojiFilterPattern, '');

export type TextBox = HTMLInputElement | HTMLTextAreaElement;

/** Filters what a box holds, and leaves the caret between the same letters. */
function filterBox(box: TextBox, filter: (text: string) => string): void {
  const text = filter(box.value);
  if (text === box.value) return;
  const caret = filter(box.value.slice(0, box.selectionEnd ?? undefined)).length;
  box.value = text;
  box.setSelectionRange(caret, caret);
}

function paste(box: TextBox, text: string): void {
  const { value, maxLength } = box;
  const start = box.selectionStart ?? value.length;
  const rest = value.slice(box.selectionEnd ?? start);
  const room = maxLength < 0 ? text.length : Math.max(maxLength - start - rest.length, 0);
  const before = value.slice(0, start) + text.slice(0, room);
  box.value = before + rest;
  box.setSelectionRange(before.length, before.length);
}

/** What a box listens to, so that each text it tells has gone through a filter. */
export function filterInput(filter: (text: string) => string, onChange: (text: string) => void) {
  const take = (box: TextBox) => {
    filterBox(box, filter);
    onChange(box.value);
  };
  return {
    // A letter that is still being composed must not be touched.
    onChange: ({ target, nativeEvent }: { target: TextBox; nativeEvent: Event }) =>
      (nativeEvent as InputEvent).isComposing ? onChange(target.value) : take(target),
    onCompositionEnd: ({ currentTarget }: { currentTarget: TextBox }) => take(currentTarget),
    // The browser would cut off what is too long before anything is taken out.
    onPaste: (event: ClipboardEvent<TextBox>) => {
      const pasted = event.clipboardData.getData('text');
      const text = filter(pasted);
      if (text === pasted) return;
      event.preventDefault();
      paste(event.currentTarget, text);
      take(event.currentTarget);
    },
  };
}
