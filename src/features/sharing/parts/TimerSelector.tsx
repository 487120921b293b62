/*
 * Renders a timer button followed by the delay choices. Only the open state is kept here; the
 * selected delay comes in as a prop and goes out through the callback, so the parent must pass the
 * new value back for the choice to look selected.
 */
import { Timer } from 'lucide';
import { useState } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { commonTexts } from '#l10n/common.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import css from './TimerSelector.module.css';

/**
 * The seconds are also the React keys, so they must differ. With 3 selected and the row closed,
 * only '3s' passes the filter below; with 0 selected, no choice does.
 */
const choices = [
  { seconds: 0, label: commonTexts.off },
  { seconds: 3, label: '3s' },
  { seconds: 10, label: '10s' },
];

interface TimerSelectorProps {
  /** 0 if the timer is off. */
  readonly seconds: number;
  readonly onChosen: (seconds: number) => void;
}

/**
 * Lets the member select a delay for the camera. When it is closed, it shows only the selected
 * delay.
 */
export function TimerSelector({ seconds, onChosen }: TimerSelectorProps) {
  const [isOpen, setOpen] = useState(false);
  return (
    <div className={css.timer}>
      <Tappable
        label={sharingTexts.setTimer}
        aria-expanded={isOpen}
        cta={{ buttonText: 'Camera Count Down Timer' }}
        onTap={() => setOpen(!isOpen)}
        className={`${css.button} ${seconds > 0 ? css.chosen : ''}`}
      >
        <Icon of={Timer} />
      </Tappable>
      {choices
        .filter((one) => isOpen || (one.seconds > 0 && one.seconds === seconds))
        .map((one) => (
          <Tappable
            key={one.seconds}
            aria-pressed={one.seconds === seconds}
            cta={{ buttonText: one.label }}
            onTap={() => {
              onChosen(one.seconds);
              // Toggles instead of closing: a tap on the one delay visible in the closed row
              // reports it again and opens the row.
              setOpen(!isOpen);
            }}
            className={`${css.button} ${one.seconds === seconds ? css.chosen : ''}`}
          >
            {one.label}
          </Tappable>
        ))}
    </div>
  );
}
