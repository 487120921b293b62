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
  /** For a screen that moves the focus. */
  readonly ref?: RefObject<HTMLInputElement | null> | undefined;
  /** Learns of each new text, without the blanks around it. */
  readonly onChange: (text: string) => void;
  readonly onFocusChanged?: ((isFocused: boolean) => void) | undefined;
  /** The keyboard's search key was pressed. */
  readonly onSubmitted?: ((text: string) => void) | undefined;
  readonly hintText?: string | undefined;
  readonly showSearchIcon?: boolean | undefined;
  /** Takes the focus when its page opens. */
  readonly autofocus?: boolean | undefined;
  /** "Clear" also puts the keyboard away. */
  readonly unfocusOnClear?: boolean | undefined;
  readonly testKey?: string | undefined;
}

const searchedFor = (typed: string): string => withoutEmoji(typed).trim();

/** What a list is searched by. It keeps its own text. */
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
  const input = ref ?? ownRef;
  const [typed, setTyped] = useState('');
  useEffect(() => leaveWithKeyboard(input.current!), [input]);
  useLeaveOnScroll(input);
  useFocusWhen(input, autofocus);

  const take = (text: string) => {
    setTyped(text);
    if (searchedFor(text) !== searchedFor(typed)) onChange(searchedFor(text));
  };
  const clear = () => {
    take('');
    if (unfocusOnClear) input.current!.blur();
    else focusOn(input.current); // the button goes, and may have had it
  };
  const submit = ({ key, nativeEvent }: KeyboardEvent) => {
    if (key !== 'Enter' || nativeEvent.isComposing) return;
    input.current!.blur(); // the keyboard makes room for what was found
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
            onMouseDown={(event) => event.preventDefault()} // the keyboard stays
            onTap={clear}
          >
            {commonTexts.clear}
          </Tappable>
        )}
      </div>
    </div>
  );
}
