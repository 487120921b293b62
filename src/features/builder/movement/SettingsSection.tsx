import type { IconNode } from 'lucide';
import type { ReactNode } from 'react';
import { InfoButton } from '#design/buttons/InfoButton.tsx';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { Section } from '#design/screen/Section.tsx';
import css from './SettingsSection.module.css';

interface SettingsSectionProps {
  readonly title: string;
  /** What is set: "3 Sets". */
  readonly subtitle?: ReactNode;
  readonly onInfo?: (() => void) | undefined;
  readonly children: ReactNode;
}

/** Some of a movement's settings. */
export const SettingsSection = ({ title, subtitle, onInfo, children }: SettingsSectionProps) => (
  <Section
    title={title}
    action={
      <span className={css.about}>
        {subtitle}
        {onInfo && <InfoButton about={title} onTap={onInfo} />}
      </span>
    }
  >
    <div className={css.section}>{children}</div>
  </Section>
);

interface ModeButtonProps {
  readonly icon: IconNode;
  readonly label: string;
  readonly isSelected: boolean;
  /** Without it the button is disabled. */
  readonly onTap?: (() => void) | undefined;
}

/** One of up to three choices in a row, which may go together. */
export const ModeButton = ({ icon, label, isSelected, onTap }: ModeButtonProps) => (
  <Tappable
    aria-pressed={isSelected}
    onTap={onTap}
    cta={{ buttonText: label }}
    testKey={`e2e:${label.toLowerCase()}_mode_button`}
    className={css.mode}
  >
    <Icon of={icon} size={16} />
    <span>{label}</span>
  </Tappable>
);
