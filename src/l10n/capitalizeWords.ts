/** "SHOW all sets" becomes "Show All Sets". */
export const capitalizeWords = (text: string): string =>
  text.replace(/[^ ]+/g, (word) => word.charAt(0).toUpperCase() + word.slice(1).toLowerCase());
