import type { ReactNode } from 'react';
import type { Scale } from '../fields/scale.ts';
import { onScale } from '../fields/scale.ts';
import { slugify } from '../testKey.ts';
import { DialBody } from './DialBody.tsx';
import css from './MeasurementSelector.module.css';
import { RulerBody } from './RulerBody.tsx';
import { StepInput } from './StepInput.tsx';

export interface Measurement extends Scale {
  readonly step: number;
  readonly label: string;
  /** Instructions for screen readers. */
  readonly description: string;
  /** Number of ticks from one long tick to the next. */
  readonly ticksPerSegment: number;
  readonly isDial?: boolean | undefined;
  readonly textOf: (value: number) => string;
  /** Replaces `textOf` for the visible text. */
  readonly renderValue?: ((value: number) => ReactNode) | undefined;
}

export interface SelectorProps {
  /** If it is undefined or not a number, the minimum is selected. */
  readonly value: number | undefined;
  /** Called for each new value, even while the wheel is still turning. */
  readonly onChange: (value: number) => void;
}

interface MeasurementSelectorProps extends SelectorProps {
  readonly of: Measurement;
}

/**
 * A ruler or dial on which the member selects a value. Use one of the components for a specific
 * value, such as `HeightSelector`.
 */
export function MeasurementSelector({ of, value, onChange }: MeasurementSelectorProps) {
  const { label, min, max, step, isDial, textOf, renderValue = textOf } = of;
  const index = Math.round((onScale(of, value) - min) / step);
  const shown = min + index * step;
  const stops = {
    count: Math.floor((max - min) / step) + 1,
    index,
    onChange: (next: number) => onChange(min + next * step),
  };
  const Body = isDial ? DialBody : RulerBody;
  return (
    <div className={css.selector}>
      <span className={css.value} aria-hidden>
        {renderValue(shown)}
      </span>
      <div className={css.wheel} data-testid={`e2e:${slugify(label)}-measurement-selector`}>
        <StepInput
          {...stops}
          label={label}
          description={of.description}
          valueText={textOf(shown)}
        />
        <Body {...stops} ticksPerSegment={of.ticksPerSegment} firstTick={min / step} />
      </div>
    </div>
  );
}
