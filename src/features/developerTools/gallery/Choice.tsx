/*
 * Keeps a value in state and hands it to a render function, so a controlled component can be tried
 * out.
 */
import type { ReactNode } from 'react';
import { useState } from 'react';

/**
 * Named like a control's props, so it can be spread onto one.
 */
interface Chosen<Value> {
  readonly value: Value;
  readonly onChange: (value: Value) => void;
}

interface ChoiceProps<Value> {
  readonly first: Value;
  readonly children: (chosen: Chosen<Value>) => ReactNode;
}

/** Holds the state of a control in the gallery. */
export function Choice<Value>({ first, children }: ChoiceProps<Value>) {
  // Later changes of first have no effect.
  const [value, onChange] = useState(first);
  return children({ value, onChange });
}
