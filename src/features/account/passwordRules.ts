import {
  evaluatePassword,
  isPasswordAccepted,
  resolvePasswordPolicy,
} from '#models/account/passwordPolicy.ts';
import { selectFromStore } from '#store/appStore.ts';

/** Whether a new password will do. While its rules aren't loaded, the server alone judges. */
export function followsPasswordRules(password: string): boolean {
  const details = selectFromStore((state) => state.passwordDetails);
  return !details || isPasswordAccepted(evaluatePassword(resolvePasswordPolicy(details), password));
}
