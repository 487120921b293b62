import type { ClipboardEvent } from 'react';

// Don't add the `u` flag: the pattern matches emoji by their surrogates. It also removes "€", "™",
// and Chinese and Korean characters.
const emojiFilterPattern =
  /[\u1FF0-\u1FFF\u200B-\u200F\u202A-\u202E\u203C\u2047-\u2049\u2070-\uFFFF]/g;

/** Removes emoji, and all other characters except letters, digits and common punctuation. */
export const withoutEmoji = (text: string): string => text.replace(emojiFilterPattern, '');

export type TextBox = HTMLInputElement | HTMLTextAreaElement;

/** Filters the text of a field, and keeps the caret between the same characters. */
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

/** Returns event handlers that filter the text of a field before `onChange` is called. */
export function filterInput(filter: (text: string) => string, onChange: (text: string) => void) {
  const take = (box: TextBox) => {
    filterBox(box, filter);
    onChange(box.value);
  };
  return {
    // Don't change the text while the member is still composing a character.
    onChange: ({ target, nativeEvent }: { target: TextBox; nativeEvent: Event }) =>
      (nativeEvent as InputEvent).isComposing ? onChange(target.value) : take(target),
    onCompositionEnd: ({ currentTarget }: { currentTarget: TextBox }) => take(currentTarget),
    // Filter before the browser cuts the pasted text at `maxLength`.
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
