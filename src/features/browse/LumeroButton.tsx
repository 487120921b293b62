import { ScanEye } from 'lucide';
import { AppButton } from '#design/buttons/AppButton.tsx';
import type { CtaAnalytics } from '#design/buttons/reportTap.ts';
import { Icon } from '#design/images/Icon.tsx';
import { openComputerVisionFlow } from '#features/formFeedback/openComputerVisionFlow.ts';
import { browseTexts } from '#l10n/browse.ts';
import css from './LumeroButton.module.css';

interface LumeroButtonProps {
  readonly cta: CtaAnalytics;
  readonly testKey?: string | undefined;
}

/** Leads to the camera that watches how the member moves. */
export const LumeroButton = ({ cta, testKey }: LumeroButtonProps) => (
  <AppButton
    round
    label={browseTexts.wexalLumero}
    cta={cta}
    testKey={testKey}
    className={css.button}
    onTap={openComputerVisionFlow}
  >
    <Icon of={ScanEye} />
  </AppButton>
);
