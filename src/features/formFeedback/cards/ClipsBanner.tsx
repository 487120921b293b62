/*
 * Shows a hint that stays hidden on later mounts once the member has closed it. The choice is kept
 * twice: as a host preference, which outlives the component, and as component state, which hides
 * the banner at once.
 */
import { X } from 'lucide';
import { useState } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { readPreference, writePreference } from '#host/preferences.ts';
import { commonTexts } from '#l10n/common.ts';
import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import css from './ClipsBanner.module.css';

const DISMISSED = 'lumeroBannerDismissedKey';

/** Explains how to find the clips of a workout, until the member closes it. */
export function ClipsBanner() {
  // The initializer runs at mount, not on later renders. Anything but the stored text 'true'
  // leaves the banner visible.
  const [isDismissed, setDismissed] = useState(() => readPreference(DISMISSED) === 'true');
  if (isDismissed) return undefined;
  const dismiss = () => {
    writePreference(DISMISSED, 'true');
    setDismissed(true);
  };
  return (
    <section className={css.banner}>
      <h2 className={css.title}>{formFeedbackTexts.tapAMovement}</h2>
      <p className={css.text}>{formFeedbackTexts.tapAMovementDescription}</p>
      <Tappable label={commonTexts.close} onTap={dismiss} className={css.close}>
        <Icon of={X} size={20} />
      </Tappable>
    </section>
  );
}
