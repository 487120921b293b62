import { RotateCcw } from 'lucide';
import { commonTexts } from '#l10n/common.ts';
import { Icon } from '../images/Icon.tsx';
import { HeaderAction } from './HeaderAction.tsx';

interface ResetActionProps {
  /** If undefined, the action is disabled. */
  readonly onTap?: (() => void) | undefined;
}

export const ResetAction = ({ onTap }: ResetActionProps) => (
  <HeaderAction label={commonTexts.reset} onTap={onTap} hasBackdrop>
    <Icon of={RotateCcw} />
  </HeaderAction>
);
