import { useState } from 'react';
import { DurationSelector } from '#design/wheels/DurationSelector.tsx';
import css from './BlockCard.module.css';

interface RestPickerProps {
  readonly initial: number;
  readonly onChange: (seconds: number) => void;
}

/** How long a rest takes. A dialog is drawn apart from the page: the value that turns is its own. */
export function RestPicker({ initial, onChange }: RestPickerProps) {
  const [seconds, turn] = useState(initial);
  return (
    <div className={css.picker}>
      <DurationSelector
        value={seconds}
        onChange={(next) => {
          turn(next);
          onChange(next);
        }}
      />
    </div>
  );
}
