/*
 * Shows the customer care number as a tappable text that gives a light haptic and opens a tel
 * link.
 */
import { customerCarePhone } from '#api/hosts.ts';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { lightImpactHaptic } from '#host/haptics.ts';
import { settingsTexts } from '#l10n/settings.ts';
import css from './CustomerCarePhone.module.css';

/** The phone number of customer care. A tap calls it. */
export function CustomerCarePhone({ screenTitle }: { readonly screenTitle: string }) {
  const phone = customerCarePhone();
  const call = () => {
    lightImpactHaptic();
    // Hyphens and spaces are removed for the link only: 800-555-0100 becomes tel:8005550100, while
    // the screen keeps the readable form. Other characters stay in the link.
    openExternalUrl(`tel:${phone.replace(/[-\s]/g, '')}`, {
      kind: 'customerCarePhone',
      errorMessage: settingsTexts.dialerLauncherErrorMessage,
    });
  };
  return (
    <Tappable
      onTap={call}
      label={`${settingsTexts.phone} ${phone}`}
      cta={{ buttonText: phone, screenTitle }}
      className={css.phone}
    >
      {phone}
    </Tappable>
  );
}
