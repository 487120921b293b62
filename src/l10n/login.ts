/** Texts of the sign-in form, which loads before the other texts of the account. */
export const loginTexts = {
  emailAddressFieldLabel: 'What’s your email address?',
  forgot: 'Forgot?',
  invalidEmailError: 'Please enter a valid email address',
  noPasswordError: 'Please enter a password',
  passwordFieldLabel: 'What’s your password?',
  passwordLabel: 'Password',
  unsuccessfulTrainerLogin: 'Failed to log in. Please try again.',
} as const;
