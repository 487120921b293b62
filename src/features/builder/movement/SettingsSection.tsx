import type { IconNode } from 'lucide';
import type { ReactNode } from 'react';
import { InfoButton } from '#design/buttons/InfoButton.tsx';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { Section } from '#design/screen/Section.tsx';
import { goTo } from '#navigation/navigator.ts';
import css from './SettingsSection.module.css';

/** The pages that explain settings, with the test keys of the buttons that open them. */
const infoButtonKeys = {
  setTypesInfo: 'reps-and-sets-info-dialog',
  movementSideInfo: 'movement-side-info-dialog',
  weightModesInfo: 'weight-modes-info-dialog',
  assistanceModesInfo: 'assistance-modes-info-dialog',
};

interface SettingsSectionProps {
  readonly title: string;
  /** The current value, such as "3 Sets". */
  readonly subtitle?: ReactNode;
  readonly infoPage?: keyof typeof infoButtonKeys | undefined;
  readonly children: ReactNode;
}

/** A group of settings on the page of a movement. */
export const SettingsSection = ({ title, subtitle, infoPage, children }: SettingsSectionProps) => (
  <Section
    title={title}
    action={
      <span className={css.about}>
        {subtitle}
        {infoPage && (
          <InfoButton
            about={title}
            onTap={() => goTo(infoPage, {})}
            testKey={infoButtonKeys[infoPage]}
          />
        )}
      </span>
    }
  >
    <div className={css.section}>{children}</div>
  </Section>
);

interface ModeButtonProps {
  readonly icon: IconNode;
  /** Name of the icon in the test key of the button. */
  readonly iconName: string;
  readonly label: string;
  readonly isSelected: boolean;
  /** Undefined if the button is disabled. */
  readonly onTap?: (() => void) | undefined;
}

/** A toggle button in a row of up to three. Several can be selected. */
export const ModeButton = ({ icon, iconName, label, isSelected, onTap }: ModeButtonProps) => (
  <Tappable
    aria-pressed={isSelected}
    onTap={onTap}
    cta={{ buttonText: label }}
    testKey={`e2e:${iconName}_mode_button`}
    className={css.mode}
  >
    <Icon of={icon} size={16} />
    <span>{label}</span>
  </Tappable>
);
