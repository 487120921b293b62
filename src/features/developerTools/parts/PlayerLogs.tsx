/*
 * Connects two buttons to the functions for host logs, which report failures themselves, so
 * nothing is caught here.
 */
import { AppButton } from '#design/buttons/AppButton.tsx';
import { Section } from '#design/screen/Section.tsx';
import { commonTexts } from '#l10n/common.ts';
import { clearHostLogs, shareHostLogs } from '../logs.ts';
import css from './Sections.module.css';

/**
 * `as const` keeps the literal types, which would otherwise widen to string when the props are
 * spread.
 */
const buttonProps = { size: 'medium', kind: 'secondary' } as const;

/** Buttons for the logs that the native shell writes during workouts. */
export const PlayerLogs = () => (
  <Section title="Logs">
    <div className={css.buttons}>
      <AppButton {...buttonProps} label={commonTexts.share} onTap={shareHostLogs} />
      <AppButton {...buttonProps} label={commonTexts.clear} onTap={clearHostLogs} />
    </div>
  </Section>
);
