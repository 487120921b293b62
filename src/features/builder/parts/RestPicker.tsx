import { useState } from 'react';
import { DurationSelector } from '#design/wheels/DurationSelector.tsx';
import css from './BlockCard.module.css';

interface RestPickerProps {
  readonly initial: number;
  readonly onChange: (seconds: number) => void;
}

/**
 * Selects the length of a rest. Has its own state, because a dialog doesn't re-render with the
 * page.
 */
export function RestPicker({ initial, onChange }: RestPickerProps) {
  const [seconds, setSeconds] = useState(initial);
  return (
    <div className={css.picker}>
      <DurationSelector
        value={seconds}
        onChange={(next) => {
          setSeconds(next);
          onChange(next);
        }}
      />
    </div>
  );
}
