import type { CDPSession, Page } from 'playwright';
import { median } from './median.ts';
import type { OpenPhone } from './phone.ts';
import { busyTime, phonesOf, setSlowness } from './phone.ts';

const ROW = '<li><b>A line</b> <i>of a list</i> <button>that</button><p>the browser draws</p></li>';
const TIMES = 10;
const ROUNDS = 7;

/**
 * How long the browser takes now to style and lay out a list that no code or style of the app touches, in
 * milliseconds. What is measured in such lists tells of the app, not of the machine.
 */
export async function timeOfPlainList(openPhone: OpenPhone): Promise<number> {
  const page = await openPhone();
  await page.setContent(ROW.repeat(300));
  const layOut = () =>
    page.evaluate((times) => {
      for (let time = 0; time < times; time++) {
        document.body.style.fontSize = `${15 + (time % 2)}px`;
        document.body.getBoundingClientRect();
      }
    }, TIMES);
  await layOut(); // the engine gets to know the code
  const times: number[] = [];
  for (let round = 0; round < ROUNDS; round++) times.push((await busyTime(page, layOut)) / TIMES);
  await page.context().close();
  return median(times);
}

/** What a plain list takes on the phone that `slowDown` makes of any machine. */
const SLOW_LIST = 45;

/** Makes the page as slow as on many phones. */
export async function slowDown(page: Page): Promise<CDPSession> {
  const client = await page.context().newCDPSession(page);
  const list = await timeOfPlainList(phonesOf(page.context().browser()!));
  await setSlowness(client, Math.max(1, SLOW_LIST / list));
  return client;
}
