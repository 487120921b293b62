import { plural } from './message.ts';

interface Summary {
  readonly name: string;
  readonly count: number;
  readonly lowest: string;
  readonly highest: string;
}

export const chartTexts = {
  /** Describes a whole chart for screen readers. */
  summary: ({ name, count, lowest, highest }: Summary) =>
    plural(count, {
      zero: name,
      one: `${name}: ${highest}`,
      other: `${name}: ${count} values from ${lowest} to ${highest}`,
    }),
};
