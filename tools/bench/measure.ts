import type { Browser } from 'playwright';
import { timeOfPlainList } from './machine.ts';
import { median } from './median.ts';
import type { OpenPhone } from './phone.ts';
import { phonesOf } from './phone.ts';
import type { Places } from './places.ts';

/** Runs a measurement and returns its figures by name. */
export type Measure = (
  openPhone: OpenPhone,
  places: Places,
) => Promise<Readonly<Record<string, number>>>;

export interface Measurement {
  readonly measure: Measure;
  /** Number of runs. The result is their median. */
  readonly runs?: number;
  /**
   * Description, limit and unit of each figure. Times that depend on the speed of the machine have
   * the unit "lists": `measure` returns milliseconds, which are divided by the time for a plain
   * list.
   */
  readonly figures: Readonly<Record<string, readonly [what: string, max: number, unit?: string]>>;
}

/** Opens a file from `pages/`, which measures its figures itself. */
export const figuresOf =
  (name: string): Measure =>
  async (openPhone, { pages }) => {
    const page = await openPhone();
    await page.goto(`${pages}/${name}`);
    const timeout = 300_000; // milliseconds
    const figures = await page.waitForFunction(() => window.figures, undefined, { timeout });
    return (await figures.jsonValue())!;
  };

const numbers = new Intl.NumberFormat('en', { maximumSignificantDigits: 3 });

/** Prints a figure. If it is over its limit, the process fails at the end. */
function print(what: string, value: number, max: number, unit = ''): void {
  const found = `${numbers.format(value)} ${unit}`.trim();
  const isGood = value <= max;
  if (!isGood) process.exitCode = 1;
  const verdict = isGood ? '' : '  over the limit';
  console.log(`${what.padEnd(74)} ${found.padStart(9)}   limit ${numbers.format(max)}${verdict}`);
}

export async function printFigures(
  browser: Browser,
  places: Places,
  { measure, runs = 1, figures }: Measurement,
): Promise<void> {
  const openPhone = phonesOf(browser);
  const isInLists = Object.values(figures).some(([, , unit]) => unit === 'lists');
  const lists: number[] = [];
  const layOutList = async () => isInLists && lists.push(await timeOfPlainList(openPhone));
  const results: Awaited<ReturnType<Measure>>[] = [];
  await layOutList();
  for (let run = 0; run < runs; run++) {
    results.push(await measure(openPhone, places));
    await layOutList();
    for (const phone of browser.contexts()) await phone.close();
  }
  for (const [name, [what, max, unit]] of Object.entries(figures)) {
    const found = median(results.map((result) => result[name]!));
    print(what, unit === 'lists' ? found / median(lists) : found, max, unit);
  }
}
