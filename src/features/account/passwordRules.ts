import {
  evaluatePassword,
  isPasswordAccepted,
  resolvePasswordPolicy,
} from '#models/account/passwordPolicy.ts';
import { selectFromStore } from '#store/appStore.ts';

/**
 * True if a new password follows the rules, or if they aren't loaded. The server checks them, too.
 */
export function followsPasswordRules(password: string): boolean {
  const details = selectFromStore((state) => state.passwordDetails);
  return !details || isPasswordAccepted(evaluatePassword(resolvePasswordPolicy(details), password));
}
