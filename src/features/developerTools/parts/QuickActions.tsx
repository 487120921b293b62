/*
 * Offers buttons for copying the member's token and, behind a feature flag, for sending feedback.
 * Copying runs as a task, which gives `copyToken` its context for the snack bar.
 */
import { AppButton } from '#design/buttons/AppButton.tsx';
import { runTask } from '#design/hooks/runTask.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { UserFacingError } from '#design/hooks/userFacingError.ts';
import { Section } from '#design/screen/Section.tsx';
import { copyText } from '#host/sharing.ts';
import { settingsTexts } from '#l10n/settings.ts';
import { selectFromStore } from '#store/appStore.ts';
import { useFeatureFlag } from '#store/featureFlags.ts';
import { sendDeveloperFeedback } from '../feedback/sendDeveloperFeedback.ts';
import css from './Sections.module.css';

async function copyToken(context: TaskContext): Promise<void> {
  // Read at the time of the tap, so the current token is copied and the component needn't render
  // when it changes.
  const token = selectFromStore((state) => state.secureStorage.token);
  // Throwing leaves the clipboard as it was and skips the confirmation.
  if (token === undefined) throw new UserFacingError('Token does not exist');
  await copyText(token);
  context.showSnackBar('Token copied to clipboard');
}

const buttonProps = { size: 'medium', kind: 'secondary', fullWidth: true } as const;

/**
 * The flag's hook is called on every render, and only the button depends on its result.
 */
export const QuickActions = () => (
  <Section title="Quick Actions">
    <div className={css.buttons}>
      <AppButton {...buttonProps} label="Copy Auth0 Token" onTap={() => runTask(copyToken)} />
      {useFeatureFlag('mobile_feedback') && (
        <AppButton
          {...buttonProps}
          label={settingsTexts.sendFeedback}
          onTap={sendDeveloperFeedback}
        />
      )}
    </div>
  </Section>
);
