import { UserFacingError } from '#design/hooks/userFacingError.ts';
import { basicTexts } from '#l10n/basic.ts';

/**
 * Thrown if sign-in or sign-up fails. Without a title, the sign-in form shows the message at the
 * email field.
 */
export class LoginError extends UserFacingError {
  override readonly name = 'LoginError';
  readonly title: string | undefined;

  constructor(message: string, title?: string) {
    super([title ?? basicTexts.error, message]);
    this.message = message;
    this.title = title;
  }
}

/** Thrown if the identity provider rejects the email address or the password. */
export class CredentialsError extends LoginError {}
