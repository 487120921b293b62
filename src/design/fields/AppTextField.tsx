import { Eye, EyeOff, X } from 'lucide';
import type { ComponentProps, CSSProperties, KeyboardEvent, ReactNode, RefObject } from 'react';
import { useId, useRef, useState } from 'react';
import { basicTexts } from '#l10n/basic.ts';
import { Tappable } from '../buttons/Tappable.tsx';
import { focusNextField, focusOn, useFocusWhen } from '../focus/focusOn.ts';
import { Icon } from '../images/Icon.tsx';
import css from './AppTextField.module.css';
import { FieldLabel } from './FieldLabel.tsx';
import { LineInput } from './LineInput.tsx';
import type { TextBox } from './textFilters.ts';
import { filterInput } from './textFilters.ts';
import { useEdited, useUnsaved } from './useUnsaved.ts';

/** Attributes that are passed to the `<input>` or `<textarea>`. */
type BrowserProps = Pick<
  ComponentProps<'input'>,
  | 'autoCapitalize'
  | 'autoComplete'
  | 'enterKeyHint'
  | 'inputMode'
  | 'maxLength'
  | 'name'
  | 'placeholder'
>;

interface TrailingText {
  readonly text: string;
  readonly onTap?: (() => void) | undefined;
  /** Replaces the text for screen readers. */
  readonly semanticLabel?: string | undefined;
}

export interface AppTextFieldProps extends BrowserProps {
  /** Lets a page move the focus to the field. */
  readonly ref?: RefObject<TextBox | null> | undefined;
  /** Focuses the field when its page opens. */
  readonly autofocus?: boolean | undefined;
  readonly value: string;
  readonly onChange: (text: string) => void;
  /** Called for the keyboard's action key. `nextField` moves the focus to the next field. */
  readonly onSubmitted?: (() => void) | 'nextField' | undefined;
  readonly label?: string | undefined;
  /** Shown as a tooltip when the member taps the info button next to the label. */
  readonly infoText?: string | undefined;
  /** Replaces the label for screen readers. */
  readonly semanticLabel?: string | undefined;
  readonly enabled?: boolean | undefined;
  readonly errorText?: string | undefined;
  /** Shown below the field while there is no error. */
  readonly helperText?: string | undefined;
  readonly obscureText?: boolean | undefined;
  /** A button that clears the field, a button that shows or hides a password, or a text button. */
  readonly trailingAction?: 'clear' | 'changeObscuration' | TrailingText | undefined;
  /** If greater than 1, the field grows with its text up to this number of lines. */
  readonly maxLines?: number | undefined;
  /** Removes characters that the field doesn't accept, such as `withoutEmoji`. */
  readonly filter?: ((text: string) => string) | undefined;
  /** True if `onChange` also saves the text. Otherwise other windows ask before they take over. */
  readonly savesChanges?: boolean | undefined;
  readonly testKey?: string | undefined;
}

/**
 * A button in the field. A tap on it doesn't take the focus from the field, so the on-screen
 * keyboard stays open.
 */
const FieldIcon = (icon: {
  label: string;
  testKey: string;
  onTap: (() => void) | undefined;
  children: ReactNode;
}) => (
  <Tappable
    {...icon}
    cta={{ buttonText: icon.label }}
    className={css.icon}
    onMouseDown={(event) => event.preventDefault()}
  />
);

export function AppTextField({
  ref,
  autofocus = false,
  value,
  onChange,
  onSubmitted,
  label,
  infoText,
  semanticLabel,
  enabled = true,
  errorText,
  helperText,
  obscureText = false,
  trailingAction,
  maxLines = 1,
  filter = (text) => text,
  savesChanges = false,
  testKey,
  ...browserProps
}: AppTextFieldProps) {
  const id = useId();
  const ownRef = useRef<TextBox>(null);
  const input = ref ?? ownRef;
  const [hidden, setHidden] = useState(true);
  const [isEdited, setEdited] = useEdited();
  useUnsaved(isEdited && value !== '' && !savesChanges);
  const canShow = trailingAction === 'changeObscuration';
  const isObscured = canShow ? hidden : obscureText;
  const message = errorText || helperText;
  const { maxLength } = browserProps;
  useFocusWhen(input, autofocus);

  const allowed = (text: string) => filter(isObscured ? text.replace(/^\s+$/, '') : text);
  const change = (text: string) => {
    setEdited();
    onChange(text);
  };
  const clear = () => {
    onChange('');
    focusOn(input.current); // the focused button may disappear
  };
  const toggleHidden = () => {
    const { selectionStart, selectionEnd } = input.current!;
    setHidden(!hidden);
    // Restore the selection, because the browser moves the caret to the start.
    requestAnimationFrame(() => input.current?.setSelectionRange(selectionStart, selectionEnd));
  };
  const boxProps = {
    // Turn off corrections for passwords, even while they are visible.
    ...(canShow && { autoCapitalize: 'none', autoCorrect: 'off', spellCheck: false }),
    ...browserProps,
    ref: (box: TextBox | null) => {
      input.current = box;
    },
    id,
    value,
    disabled: !enabled,
    'aria-label': semanticLabel,
    'aria-invalid': Boolean(errorText),
    'aria-describedby': message ? `${id}-message` : undefined,
    'data-testid': testKey,
    className: `${css.input} ${canShow && hidden ? css.masked : ''}`,
    ...filterInput(allowed, change),
    onKeyDown: (event: KeyboardEvent) => {
      if (event.key !== 'Enter' || event.nativeEvent.isComposing || maxLines > 1) return;
      if (!onSubmitted) return;
      event.preventDefault(); // otherwise Enter would also click the next focused element
      if (onSubmitted === 'nextField') focusNextField(input.current!);
      else onSubmitted();
    },
  };

  const looks = [css.field, enabled ? '' : css.disabled, errorText ? css.wrong : ''];
  return (
    <div className={looks.join(' ')}>
      {label && <FieldLabel fieldId={id} text={label} infoText={infoText} />}
      <div className={`${css.box} ${maxLines > 1 ? css.manyLines : ''}`}>
        {maxLines > 1 ? (
          <textarea
            {...boxProps}
            rows={maxLines}
            style={{ '--lines': maxLines } as CSSProperties}
          />
        ) : (
          <LineInput {...boxProps} type={isObscured ? 'password' : 'text'} />
        )}
        {trailingAction === 'clear' && value !== '' && (
          <FieldIcon
            label={basicTexts.clear}
            testKey="e2e:clear-text"
            onTap={enabled ? clear : undefined}
          >
            <Icon of={X} size={16} />
          </FieldIcon>
        )}
        {canShow && (
          <FieldIcon
            label={hidden ? basicTexts.show : basicTexts.hide}
            testKey="e2e:obscure-text"
            onTap={enabled ? toggleHidden : undefined}
          >
            <Icon of={hidden ? Eye : EyeOff} size={16} />
          </FieldIcon>
        )}
        {typeof trailingAction === 'object' && (
          <Tappable
            onTap={trailingAction.onTap}
            label={trailingAction.semanticLabel}
            cta={{ buttonText: trailingAction.text }}
            className={css.trailingText}
          >
            {trailingAction.text}
          </Tappable>
        )}
      </div>
      {(message || maxLength !== undefined) && (
        <div className={css.below}>
          <span id={`${id}-message`} role={errorText ? 'alert' : undefined}>
            {message}
          </span>
          {maxLength !== undefined && <span>{`${value.length}/${maxLength}`}</span>}
        </div>
      )}
    </div>
  );
}
