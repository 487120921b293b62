import type { IconNode } from 'lucide';
import type { ReactNode } from 'react';
import { InfoButton } from '#design/buttons/InfoButton.tsx';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { Section } from '#design/screen/Section.tsx';
import { goTo } from '#navigation/navigator.ts';
import css from './SettingsSection.module.css';

/** The pages that explain settings, and what outside tests call the way there. */
const infoButtonKeys = {
  setTypesInfo: 'reps-and-sets-info-dialog',
  movementSideInfo: 'movement-side-info-dialog',
  weightModesInfo: 'weight-modes-info-dialog',
  assistanceModesInfo: 'assistance-modes-info-dialog',
};

interface SettingsSectionProps {
  readonly title: string;
  /** What is set: "3 Sets". */
  readonly subtitle?: ReactNode;
  readonly infoPage?: keyof typeof infoButtonKeys | undefined;
  readonly children: ReactNode;
}

/** Some of a movement's settings. */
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
  /** By which outside tests know the button. */
  readonly iconName: string;
  readonly label: string;
  readonly isSelected: boolean;
  /** Without it the button is disabled. */
  readonly onTap?: (() => void) | undefined;
}

/** One of up to three choices in a row, which may go together. */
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
