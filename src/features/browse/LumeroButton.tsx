import { ScanEye } from 'lucide';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { openComputerVisionFlow } from '#features/trainerLink/openComputerVisionFlow.ts';
import { commonTexts } from '#l10n/common.ts';

/** Opens the form camera. */
export const LumeroButton = () => (
  <AppButton
    round
    label={commonTexts.wexalLumero}
    cta={{ buttonText: 'Lumero Button', screenTitle: commonTexts.explore }}
    onTap={openComputerVisionFlow}
  >
    <Icon of={ScanEye} />
  </AppButton>
);
