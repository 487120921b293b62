import { reportTap } from '../buttons/reportTap.ts';
import { Mark } from './Mark.tsx';
import css from './TagOption.module.css';

interface TagOptionProps {
  readonly text: string;
  readonly value: boolean;
  readonly onChange: () => void;
}

/** A word that the member can select, in addition to others. */
export const TagOption = ({ text, value, onChange }: TagOptionProps) => (
  <label className={css.tag}>
    <Mark
      variant="cover"
      value={value}
      onChange={() => {
        reportTap({ buttonText: text });
        onChange();
      }}
    />
    {text}
  </label>
);
