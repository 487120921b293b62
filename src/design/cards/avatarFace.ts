interface Named {
  readonly username?: string | undefined;
  readonly firstName?: string | undefined;
  readonly lastName?: string | undefined;
}

const characters = new Intl.Segmenter();

/** Returns the first character, even if it is an emoji that consists of several code points. */
const firstOf = (name = ''): string =>
  (characters.segment(name.trim()).containing(0)?.segment ?? '').toUpperCase();

/** Returns the initial of the username, or of the first and last name if there is no username. */
export const initialsOf = ({ username, firstName, lastName }: Named): string =>
  firstOf(username) || firstOf(firstName) + firstOf(lastName);

const colors = ['#40ef90', '#51a2f8', '#3d6ef6', '#ff9108', '#c5ef4e'];

/** Returns the background color of a member's avatar, which never changes. */
export const avatarColor = (userId = ''): string =>
  colors[(new TextEncoder().encode(userId)[0] ?? 0) % colors.length]!;
