/** Converts a name to a readable id: "Push Day" becomes `push-day`. */
export const slug = (name: string): string =>
  name.toLowerCase().replace(/\W+/g, '-').replace(/^-|-$/g, '');
