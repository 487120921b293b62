import { CounterButton } from './CounterButton.tsx';
import type { Scale } from './scale.ts';
import { stepDown, stepUp } from './scale.ts';
import css from './ValueStepper.module.css';

interface ValueStepperProps extends Scale {
  /** What a screen reader calls it. */
  readonly label: string;
  /** Without a value it shows "-"; the first step then gives the minimum. */
  readonly value: number | undefined;
  /** Without it the stepper is disabled. */
  readonly onChange?: ((value: number) => void) | undefined;
  /** Shown below. */
  readonly caption?: string | undefined;
  readonly testKey?: string | undefined;
}

/**
 * A number between two buttons. `value` must be the newest, since a held button steps from it. It is 130
 * pixels wide, unless `--stepperWidth` around it says otherwise.
 */
export function ValueStepper({
  label,
  value,
  onChange,
  caption,
  testKey,
  ...scale
}: ValueStepperProps) {
  const known = Number.isFinite(value) ? value : undefined;
  const isMere = known === undefined && !onChange;
  const step = (next: typeof stepUp, canStep: boolean) =>
    onChange && canStep ? () => onChange(next(scale, known)) : undefined;
  return (
    <fieldset
      aria-label={label}
      data-testid={testKey}
      className={`${css.stepper} ${onChange || isMere ? '' : css.disabled}`}
    >
      <div className={css.box}>
        {!isMere && (
          <CounterButton
            action="decrement"
            about={label}
            onStep={step(stepDown, known === undefined || known > scale.min)}
          />
        )}
        <output className={css.value}>{known ?? '-'}</output>
        {!isMere && (
          <CounterButton
            action="increment"
            about={label}
            onStep={step(stepUp, known === undefined || known < scale.max)}
          />
        )}
      </div>
      {caption && <span className={css.caption}>{caption}</span>}
    </fieldset>
  );
}
