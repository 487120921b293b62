import { CounterButton } from './CounterButton.tsx';
import type { Scale } from './scale.ts';
import { stepDown, stepUp } from './scale.ts';
import css from './ValueStepper.module.css';

interface ValueStepperProps extends Scale {
  /** Name for screen readers. */
  readonly label: string;
  /** Undefined shows "-". The first step then selects the minimum. */
  readonly value: number | undefined;
  /** Undefined disables the stepper. */
  readonly onChange?: ((value: number) => void) | undefined;
  /** Called when the hint about holding a button appears. Undefined disables the hint. */
  readonly onHintShown?: (() => void) | undefined;
  /** Text below the stepper. */
  readonly caption?: string | undefined;
  readonly testKey?: string | undefined;
}

/**
 * A number between a minus and a plus button. Always pass the latest `value`, because a held button
 * steps from it. `--stepperWidth` overrides the width of 130 pixels.
 */
export function ValueStepper({
  label,
  value,
  onChange,
  onHintShown,
  caption,
  testKey,
  ...scale
}: ValueStepperProps) {
  const known = Number.isFinite(value) ? value : undefined;
  const isPlaceholder = known === undefined && !onChange;
  const step = (next: typeof stepUp, canStep: boolean) =>
    onChange && canStep ? () => onChange(next(scale, known)) : undefined;
  return (
    <fieldset
      aria-label={label}
      data-testid={testKey}
      className={`${css.stepper} ${onChange || isPlaceholder ? '' : css.disabled}`}
    >
      <div className={css.box}>
        {!isPlaceholder && (
          <CounterButton
            action="decrement"
            about={label}
            onStep={step(stepDown, known === undefined || known > scale.min)}
            onHintShown={onHintShown}
          />
        )}
        <output className={css.value}>{known ?? '-'}</output>
        {!isPlaceholder && (
          <CounterButton
            action="increment"
            about={label}
            onStep={step(stepUp, known === undefined || known < scale.max)}
            onHintShown={onHintShown}
          />
        )}
      </div>
      {caption && <span className={css.caption}>{caption}</span>}
    </fieldset>
  );
}
