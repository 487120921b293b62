/*
 * The buttons for taking a photo: one with an icon and a label from the caller, and a shutter with
 * a fixed label and no icon.
 */
import type { IconNode } from 'lucide';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { sharingTexts } from '#l10n/sharing.ts';
import css from './CameraControl.module.css';

interface CameraControlProps {
  readonly label: string;
  readonly icon: IconNode;
  /**
   * Required but may be undefined, so a caller has to say explicitly that the button has no action
   * now.
   */
  readonly onTap: (() => void) | undefined;
}

/** A button next to the shutter. */
export const CameraControl = ({ label, icon, onTap }: CameraControlProps) => (
  <Tappable label={label} cta={{ buttonText: label }} onTap={onTap} className={css.control}>
    <Icon of={icon} size={32} />
  </Tappable>
);

export const Shutter = ({ onTap }: { readonly onTap: (() => void) | undefined }) => (
  <Tappable
    label={sharingTexts.takePhoto}
    cta={{ buttonText: sharingTexts.takePhoto }}
    onTap={onTap}
    className={css.shutter}
  />
);
