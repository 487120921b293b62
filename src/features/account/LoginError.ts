/** Why a member can't sign in, or sign up. With a title it is shown as a dialog, else beside the form. */
export class LoginError extends Error {
  override readonly name = 'LoginError';
  readonly title: string | undefined;

  constructor(message: string, title?: string) {
    super(message);
    this.title = title;
  }
}
