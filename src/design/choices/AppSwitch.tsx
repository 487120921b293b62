import type { Choice } from './Mark.tsx';
import { Mark } from './Mark.tsx';

interface AppSwitchProps extends Choice {
  readonly id?: string | undefined;
  /** Name for screen readers, if there is no `<label>`. */
  readonly label?: string | undefined;
}

export const AppSwitch = (choice: AppSwitchProps) => <Mark variant="switch" {...choice} />;
