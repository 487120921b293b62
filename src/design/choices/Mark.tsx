import { useContext } from 'react';
import { GroupName } from './ChoiceGroup.tsx';
import css from './Mark.module.css';

/** What all that can be chosen has in common. */
export interface Choice {
  readonly value?: boolean | undefined;
  /** Without it the choice is disabled. A tap on the chosen one of several says false. */
  readonly onChange?: ((value: boolean) => void) | undefined;
  readonly testKey?: string | undefined;
}

interface MarkProps extends Choice {
  /** For a `<label>` that does not hold it. */
  readonly id?: string | undefined;
  /** One of several, which a `ChoiceGroup` holds together. */
  readonly isSingle?: boolean | undefined;
  /** `cover` is nothing to see: it makes a choice of the box that it lies on. */
  readonly look?: 'mark' | 'exclude' | 'disc' | 'switch' | 'cover' | undefined;
  /** What a screen reader says, unless a `<label>` tells it. */
  readonly label?: string | undefined;
}

/** The browser's own check box or radio button, drawn in our way. */
export function Mark({
  id,
  value = false,
  onChange,
  testKey,
  isSingle = false,
  look = 'mark',
  label,
}: MarkProps) {
  const name = useContext(GroupName);
  return (
    <input
      id={id}
      type={isSingle ? 'radio' : 'checkbox'}
      role={look === 'switch' ? 'switch' : undefined}
      name={isSingle ? name : undefined}
      checked={value}
      disabled={!onChange}
      aria-label={label}
      data-testid={testKey}
      className={`${css.input} ${css[look]}`}
      onChange={({ target }) => onChange?.(target.checked)}
      // A radio button tells nothing when it is chosen again.
      onClick={() => isSingle && value && onChange?.(false)}
    />
  );
}
