/** A name as it stands in a test key: "push-day" in "e2e:push-day-tile". */
export const inTestKey = (name: string): string => name.toLowerCase().replaceAll(/\s/g, '-');
