import { ChevronDown } from 'lucide';
import { Icon } from '../images/Icon.tsx';
import { onScale } from './scale.ts';
import css from './ValuePicker.module.css';

interface ValuePickerProps {
  /** What a screen reader calls it. */
  readonly label: string;
  readonly options: readonly string[];
  /** The nearest option is chosen, if there is none of this index. */
  readonly index: number;
  readonly onChange: (index: number) => void;
  readonly testKey?: string | undefined;
  /** For another text style. */
  readonly className?: string | undefined;
}

/** One of many options, chosen in the phone's own list. */
export function ValuePicker({
  label,
  options,
  index,
  onChange,
  testKey,
  className = '',
}: ValuePickerProps) {
  const chosen = onScale({ min: 0, max: options.length - 1 }, index);
  return (
    <span className={`${css.picker} ${className}`}>
      <span className={css.text} aria-hidden>
        {options[chosen] ?? '—'}
      </span>
      <Icon of={ChevronDown} size={16} />
      <select
        value={chosen}
        disabled={options.length === 0}
        aria-label={label}
        data-testid={testKey}
        className={css.list}
        onChange={({ target }) => onChange(target.selectedIndex)}
      >
        {options.map((option, at) => (
          <option key={at} value={at}>
            {option}
          </option>
        ))}
      </select>
    </span>
  );
}
