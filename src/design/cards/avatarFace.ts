interface Named {
  readonly username?: string | undefined;
  readonly firstName?: string | undefined;
  readonly lastName?: string | undefined;
}

const characters = new Intl.Segmenter();

/** A whole character, even if it is a picture. */
const firstOf = (name = ''): string =>
  (characters.segment(name.trim()).containing(0)?.segment ?? '').toUpperCase();

/** "S" for a user name, else "SM" for the first and the last name. */
export const initialsOf = ({ username, firstName, lastName }: Named): string =>
  firstOf(username) || firstOf(firstName) + firstOf(lastName);

const colours = ['#40ef90', '#51a2f8', '#3d6ef6', '#ff9108', '#c5ef4e'];

/** Each member keeps theirs. */
export const avatarColour = (userId = ''): string =>
  colours[(new TextEncoder().encode(userId)[0] ?? 0) % colours.length]!;
