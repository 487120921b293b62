/** Ids that tell what they are: "Push Day" is `push-day`. */
export const slug = (name: string): string =>
  name.toLowerCase().replace(/\W+/g, '-').replace(/^-|-$/g, '');
