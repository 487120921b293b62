import { Refusal } from '#design/screen/refusal.ts';
import { basicTexts } from '#l10n/basic.ts';

/** Why a member can't sign in, or sign up. Without a title the sign-in form says it beside the address. */
export class LoginError extends Refusal {
  override readonly name = 'LoginError';
  readonly title: string | undefined;

  constructor(message: string, title?: string) {
    super([title ?? basicTexts.error, message]);
    this.message = message;
    this.title = title;
  }
}
