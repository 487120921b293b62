import type { Choice } from './Mark.tsx';
import { Mark } from './Mark.tsx';

interface AppSwitchProps extends Choice {
  readonly id?: string | undefined;
  /** What a screen reader says, unless a `<label>` tells it. */
  readonly label?: string | undefined;
}

export const AppSwitch = (choice: AppSwitchProps) => <Mark look="switch" {...choice} />;
