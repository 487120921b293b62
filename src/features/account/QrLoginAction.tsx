/*
 * Puts a QR code button in the title bar, which reports the tap and then runs startQrLogin as a
 * task, with a title and message for failures.
 */
import { QrCode } from 'lucide';
import { HeaderAction } from '#design/buttons/HeaderAction.tsx';
import { reportTap } from '#design/buttons/reportTap.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { Icon } from '#design/images/Icon.tsx';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { startQrLogin } from './qrLogin.tsx';

/** A button in the title bar that signs the member in to a trainer. */
export function QrLoginAction() {
  const [, start] = useTask(startQrLogin, [
    commonTexts.error,
    accountTexts.unsuccessfulTrainerLogin,
  ]);
  const tap = () => {
    reportTap({ buttonText: accountTexts.login });
    // The tap handler doesn't wait for the login; void marks the promise as deliberately not
    // awaited.
    void start();
  };
  return (
    <HeaderAction label={accountTexts.login} onTap={tap} testKey="e2e:login-action">
      <Icon of={QrCode} />
    </HeaderAction>
  );
}
