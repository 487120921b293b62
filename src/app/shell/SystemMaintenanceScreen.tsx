import { Wrench } from 'lucide';
import { useEffect } from 'react';
import { LoadingSpinner } from '#design/figures/LoadingSpinner.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { dismissDialogs } from '#design/layer/openDialog.ts';
import { shellTexts } from '#l10n/shell.ts';
import css from './SystemMaintenanceScreen.module.css';

/** Has no Back button, because the app closes it when the maintenance ends. */
export function SystemMaintenanceScreen() {
  useEffect(dismissDialogs, []); // open dialogs would cover the page
  return (
    <main className={css.page}>
      <div className={css.sign}>
        <Icon of={Wrench} size={48} />
        <LoadingSpinner size={70} stroke={4} />
      </div>
      <h1 className={css.title}>{shellTexts.systemMaintenanceTitle}</h1>
      <p className={css.message}>{shellTexts.systemMaintenanceMessage}</p>
    </main>
  );
}
