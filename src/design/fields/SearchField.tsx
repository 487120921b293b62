/*
 * Keeps the raw text in state and reports a cleaned form of it, without emoji and surrounding
 * spaces. Typing and the Clear button both end in `take`, which stores the text and calls
 * `onChange` only if the cleaned form differs from the previous one. Enter takes a separate path:
 * it removes the focus and then calls `onSubmitted`.
 */
import { Search } from 'lucide';
import type { KeyboardEvent, RefObject } from 'react';
import { useEffect, useRef, useState } from 'react';
import { commonTexts } from '#l10n/common.ts';
import { Tappable } from '../buttons/Tappable.tsx';
import { focusOn, useFocusWhen } from '../focus/focusOn.ts';
import { leaveWithKeyboard } from '../focus/leaveWithKeyboard.ts';
import { useLeaveOnScroll } from '../focus/useLeaveOnScroll.ts';
import { Icon } from '../images/Icon.tsx';
import { LineInput } from './LineInput.tsx';
import css from './SearchField.module.css';
import { filterInput, withoutEmoji } from './textFilters.ts';

interface SearchFieldProps {
  /** For pages that move the focus to the field. */
  readonly ref?: RefObject<HTMLInputElement | null> | undefined;
  /** Called with the trimmed text when it changes. */
  readonly onChange: (text: string) => void;
  readonly onFocusChanged?: ((isFocused: boolean) => void) | undefined;
  /** Called when the member presses the keyboard's search key. */
  readonly onSubmitted?: ((text: string) => void) | undefined;
  /**
   * Serves as the placeholder and as the name for screen readers.
   */
  readonly hintText?: string | undefined;
  readonly showSearchIcon?: boolean | undefined;
  /** Focuses the field when its page opens. */
  readonly autofocus?: boolean | undefined;
  /** Makes the Clear button also close the on-screen keyboard. */
  readonly unfocusOnClear?: boolean | undefined;
  readonly testKey?: string | undefined;
}

const searchedFor = (typed: string): string => withoutEmoji(typed).trim();

/** A search field. It manages its own text. */
export function SearchField({
  ref,
  onChange,
  onFocusChanged,
  onSubmitted,
  hintText = commonTexts.search,
  showSearchIcon = true,
  autofocus = false,
  unfocusOnClear = false,
  testKey,
}: SearchFieldProps) {
  const ownRef = useRef<HTMLInputElement>(null);
  // One ref for everything below, so that the focus hooks and the buttons act on the same element
  // whether or not the page passes its own ref.
  const input = ref ?? ownRef;
  // Holds the text with its spaces. If it were trimmed here, the space after "leg" would vanish
  // before "day" could follow.
  const [typed, setTyped] = useState('');
  useEffect(() => leaveWithKeyboard(input.current!), [input]);
  useLeaveOnScroll(input);
  useFocusWhen(input, autofocus);

  // `typed` is still the text of the last render here, even after `setTyped`, so the two sides
  // compare new with old. From "leg" to "leg " the state changes, but `onChange` is not called.
  const take = (text: string) => {
    setTyped(text);
    if (searchedFor(text) !== searchedFor(typed)) onChange(searchedFor(text));
  };
  const clear = () => {
    take('');
    if (unfocusOnClear) input.current!.blur();
    else focusOn(input.current); // the focused button disappears
  };
  const submit = ({ key, nativeEvent }: KeyboardEvent) => {
    // An Enter during a composition confirms the composed text and must not start a search.
    if (key !== 'Enter' || nativeEvent.isComposing) return;
    // The blur also makes `onFocusChanged(false)` arrive before `onSubmitted`.
    input.current!.blur(); // close the keyboard to show the results
    onSubmitted?.(typed);
  };
  return (
    <div className={css.search} data-testid={testKey}>
      <div className={`${css.box} ${searchedFor(typed) ? css.filled : ''}`}>
        {showSearchIcon && <Icon of={Search} size={21} />}
        <LineInput
          ref={input}
          type="search"
          value={typed}
          placeholder={hintText}
          aria-label={hintText}
          maxLength={35}
          enterKeyHint="search"
          autoCapitalize="none"
          autoComplete="off"
          data-testid="e2e:search-field-input"
          className={css.input}
          {...filterInput(withoutEmoji, take)}
          onKeyDown={submit}
          onFocus={() => onFocusChanged?.(true)}
          onBlur={() => onFocusChanged?.(false)}
        />
        {searchedFor(typed) && (
          <Tappable
            feedback="none"
            cta={{ buttonText: commonTexts.clear }}
            className={css.clear}
            onMouseDown={(event) => event.preventDefault()} // keeps the keyboard open
            onTap={clear}
          >
            {commonTexts.clear}
          </Tappable>
        )}
      </div>
    </div>
  );
}
