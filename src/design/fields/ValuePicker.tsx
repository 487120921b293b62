import { ChevronDown } from 'lucide';
import { Icon } from '../images/Icon.tsx';
import { onScale } from './scale.ts';
import css from './ValuePicker.module.css';

interface ValuePickerProps {
  /** Name for screen readers. */
  readonly label: string;
  readonly options: readonly string[];
  /** Index of the selected option. An index out of range selects the nearest option. */
  readonly index: number;
  readonly onChange: (index: number) => void;
  readonly testKey?: string | undefined;
  /** Sets another text style. */
  readonly className?: string | undefined;
}

/** Selects one of many options in the browser's native list. */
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
        {options.map((option, position) => (
          <option key={position} value={position}>
            {option}
          </option>
        ))}
      </select>
    </span>
  );
}
