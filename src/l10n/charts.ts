import { plural } from './message.ts';

interface Summary {
  readonly name: string;
  readonly count: number;
  readonly lowest: string;
  readonly highest: string;
}

export const chartTexts = {
  /** What a screen reader says of a chart as a whole. */
  summary: ({ name, count, lowest, highest }: Summary) =>
    plural(count, {
      zero: name,
      one: `${name}: ${highest}`,
      other: `${name}: ${count} values from ${lowest} to ${highest}`,
    }),
};
