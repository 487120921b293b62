import { AppButton } from '#design/buttons/AppButton.tsx';
import { Section } from '#design/screen/Section.tsx';
import { commonTexts } from '#l10n/common.ts';
import { clearHostLogs, shareHostLogs } from '../logs.ts';
import css from './Sections.module.css';

const look = { size: 'medium', kind: 'secondary' } as const;

/** Buttons for the logs that the native shell writes during workouts. */
export const PlayerLogs = () => (
  <Section title="Logs">
    <div className={css.buttons}>
      <AppButton {...look} label={commonTexts.share} onTap={shareHostLogs} />
      <AppButton {...look} label={commonTexts.clear} onTap={clearHostLogs} />
    </div>
  </Section>
);
