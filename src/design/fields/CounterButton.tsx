import { Minus, Plus } from 'lucide';
import { useRef } from 'react';
import { commonTexts } from '#l10n/common.ts';
import { Tappable } from '../buttons/Tappable.tsx';
import { Icon } from '../images/Icon.tsx';
import { useAutoRepeat } from './useAutoRepeat.ts';
import { useHoldHint } from './useHoldHint.ts';
import css from './ValueStepper.module.css';

interface CounterButtonProps {
  readonly action: 'increment' | 'decrement';
  /** Name of the value, for screen readers. */
  readonly about: string;
  /** Undefined disables the button. */
  readonly onStep: (() => void) | undefined;
  /** Called when the hint about holding the button appears. Undefined disables the hint. */
  readonly onHintShown: (() => void) | undefined;
}

/** A plus or minus button. It steps once per tap, and faster and faster while it is held. */
export function CounterButton({ action, about, onStep, onHintShown }: CounterButtonProps) {
  const button = useRef<HTMLButtonElement>(null);
  const isPlus = action === 'increment';
  const { countTap, forget } = useHoldHint(button, isPlus ? 'right' : 'left', onHintShown);
  const tap = () => {
    onStep?.();
    countTap();
  };
  return (
    <Tappable
      {...useAutoRepeat(onStep, forget)}
      ref={button}
      feedback="ripple"
      label={`${isPlus ? commonTexts.increase : commonTexts.decrease}: ${about}`}
      testKey={`e2e:counter_${action}_button`}
      onTap={onStep && tap}
      className={css.button}
    >
      <Icon of={isPlus ? Plus : Minus} size={20} />
    </Tappable>
  );
}
