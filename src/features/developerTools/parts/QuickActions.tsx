import { AppButton } from '#design/buttons/AppButton.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { Section } from '#design/screen/Section.tsx';
import { tryToCopy } from '#features/sharing/giveLink.ts';
import { settingsTexts } from '#l10n/settings.ts';
import { selectFromStore } from '#store/appStore.ts';
import { useFeatureFlag } from '#store/featureFlags.ts';
import { sendDeveloperFeedback } from '../feedback/sendDeveloperFeedback.ts';
import css from './Sections.module.css';

async function copyToken(): Promise<void> {
  const token = selectFromStore((state) => state.secureStorage.token);
  if (token === undefined) return showAppSnackBar('Token does not exist');
  if (await tryToCopy(token)) showAppSnackBar('Token copied to clipboard');
}

const look = { size: 'medium', kind: 'secondary', fullWidth: true } as const;

export const QuickActions = () => (
  <Section title="Quick Actions">
    <div className={css.buttons}>
      <AppButton {...look} label="Copy Auth0 Token" onTap={copyToken} />
      {useFeatureFlag('mobile_feedback') && (
        <AppButton {...look} label={settingsTexts.sendFeedback} onTap={sendDeveloperFeedback} />
      )}
    </div>
  </Section>
);
