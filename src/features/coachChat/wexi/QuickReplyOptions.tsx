import { Tappable } from '#design/buttons/Tappable.tsx';
import css from './QuickReplyOptions.module.css';

interface QuickReplyOptionsProps {
  readonly options: readonly string[];
  readonly onSelect: (option: string) => void;
}

/** Answers that the member can give with a tap. They go as soon as one is given. */
export const QuickReplyOptions = ({ options, onSelect }: QuickReplyOptionsProps) => (
  <div className={css.options}>
    {options.map((option) => (
      <Tappable key={option} className={css.chip} onTap={() => onSelect(option)}>
        {option}
      </Tappable>
    ))}
  </div>
);
