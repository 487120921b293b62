import type { Browser } from 'playwright';
import type { OpenPhone } from './phone.ts';
import { phonesOf, slowDown } from './phone.ts';
import type { Places } from './places.ts';

/** Gives figures by their names. */
export type Measure = (
  openPhone: OpenPhone,
  places: Places,
) => Promise<Readonly<Record<string, number>>>;

export interface Measurement {
  readonly measure: Measure;
  /** Of several runs the median counts. */
  readonly runs?: number;
  /** For each figure what it is, the most that it may be, and its unit. */
  readonly figures: Readonly<Record<string, readonly [what: string, most: number, unit?: string]>>;
}

/** The figures that a page of `pages/` finds by itself. */
export const figuresOf =
  (name: string, { isSlow = false } = {}): Measure =>
  async (openPhone, { pages }) => {
    const page = await openPhone();
    if (isSlow) await slowDown(page);
    await page.goto(`${pages}/${name}`);
    const figures = await page.waitForFunction(() => window.figures, undefined, { timeout: 0 });
    return (await figures.jsonValue())!;
  };

export const median = (values: readonly number[]): number =>
  values.toSorted((one, other) => one - other)[values.length >> 1]!;

const numbers = new Intl.NumberFormat('en', { maximumSignificantDigits: 3 });

function print(what: string, value: number, most: number, unit = ''): void {
  const found = `${numbers.format(value)} ${unit}`.trim();
  const verdict = value <= most ? '' : '  too much';
  console.log(
    `${what.padEnd(74)} ${found.padStart(9)}   at most ${numbers.format(most)}${verdict}`,
  );
}

export async function printFigures(
  browser: Browser,
  places: Places,
  { measure, runs = 1, figures }: Measurement,
): Promise<void> {
  const results: Awaited<ReturnType<Measure>>[] = [];
  for (let run = 0; run < runs; run++) {
    results.push(await measure(phonesOf(browser), places));
    for (const phone of browser.contexts()) await phone.close();
  }
  for (const [name, [what, most, unit]] of Object.entries(figures))
    print(what, median(results.map((result) => result[name]!)), most, unit);
}
