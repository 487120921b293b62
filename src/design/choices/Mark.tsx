import { useContext } from 'react';
import { GroupName } from './ChoiceGroup.tsx';
import css from './Mark.module.css';

/** The common props of everything that can be selected. */
export interface Choice {
  readonly value?: boolean | undefined;
  /**
   * Called with the new value. Without it, the choice is disabled. A tap on the selected radio
   * button passes false.
   */
  readonly onChange?: ((value: boolean) => void) | undefined;
  readonly testKey?: string | undefined;
}

interface MarkProps extends Choice {
  /** Id of the input, for a `<label>` that doesn't contain it. */
  readonly id?: string | undefined;
  /** True for a radio button, which must be in a `ChoiceGroup`. */
  readonly isSingle?: boolean | undefined;
  /** `cover` is invisible. It makes the whole parent selectable. */
  readonly variant?: 'mark' | 'exclude' | 'disc' | 'switch' | 'cover' | undefined;
  /** Name for screen readers, if there is no `<label>`. */
  readonly label?: string | undefined;
}

/** The browser's checkbox or radio button, in the style of the app. */
export function Mark({
  id,
  value = false,
  onChange,
  testKey,
  isSingle = false,
  variant = 'mark',
  label,
}: MarkProps) {
  const name = useContext(GroupName);
  return (
    <input
      id={id}
      type={isSingle ? 'radio' : 'checkbox'}
      role={variant === 'switch' ? 'switch' : undefined}
      name={isSingle ? name : undefined}
      checked={value}
      disabled={!onChange}
      aria-label={label}
      data-testid={testKey}
      className={`${css.input} ${css[variant]}`}
      onChange={({ target }) => onChange?.(target.checked)}
      // A radio button has no change event when it is tapped again.
      onClick={() => isSingle && value && onChange?.(false)}
    />
  );
}
