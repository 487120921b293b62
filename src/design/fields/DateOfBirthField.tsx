import { Calendar } from 'lucide';
import { useId, useState } from 'react';
import { commonTexts } from '#l10n/common.ts';
import { ageInYears, dayAfter, dayIn, dayOf } from '#models/kernel/calendarDay.ts';
import { now } from '#models/kernel/dateTime.ts';
import { Icon } from '../images/Icon.tsx';
import css from './DateOfBirthField.module.css';

interface DateOfBirthFieldProps {
  readonly label: string;
  /** Date as `yyyy-MM-dd`. */
  readonly date: string | undefined;
  readonly onChange: (date: string) => void;
}

/**
 * Shows a date of birth and the age. A tap opens the browser's calendar; the date can also be
 * typed.
 */
export function DateOfBirthField({ label, date, onChange }: DateOfBirthFieldProps) {
  const id = useId();
  const known = dayIn(date);
  // While the member types, the date can be incomplete or invalid, such as one in the year 20.
  const [typed, setTyped] = useState<string>();
  const age = ageInYears(known) ?? 0;
  return (
    <div className={css.field}>
      <label htmlFor={id} className={css.label}>
        {label}
      </label>
      <div className={css.line}>
        <span className={known ? css.date : css.example} aria-hidden>
          {known?.replace(/(.+)-(.+)-(.+)/, '$2/$3/$1') ?? commonTexts.birthDateExample}
        </span>
        {known === undefined && <Icon of={Calendar} size={16} />}
        {age > 0 && <span className={css.age}>{commonTexts.userAge(age)}</span>}
      </div>
      <input
        type="date"
        id={id}
        min="1900-01-01"
        max={dayAfter(dayOf(now()), -1)}
        value={typed ?? known ?? ''}
        className={`${css.input} ${known ? '' : css.empty}`}
        onClick={({ currentTarget }) => currentTarget.showPicker()}
        onChange={({ target }) => {
          setTyped(target.value);
          if (target.value !== '' && target.validity.valid) onChange(target.value);
        }}
        onBlur={() => setTyped(undefined)}
      />
    </div>
  );
}
