import { Share2 } from 'lucide';
import { useRef } from 'react';
import { commonTexts } from '#l10n/common.ts';
import { Icon } from '../images/Icon.tsx';
import { useCaptureHint } from '../layer/useCaptureHint.ts';
import { HeaderAction } from './HeaderAction.tsx';

interface ShareActionProps {
  /** If undefined, the action is disabled. */
  readonly onTap?: (() => void) | undefined;
}

export function ShareAction({ onTap }: ShareActionProps) {
  const button = useRef<HTMLButtonElement>(null);
  const rememberFound = useCaptureHint(button);
  const share = () => {
    rememberFound();
    onTap!();
  };
  return (
    <HeaderAction ref={button} label={commonTexts.share} onTap={onTap && share}>
      <Icon of={Share2} />
    </HeaderAction>
  );
}
